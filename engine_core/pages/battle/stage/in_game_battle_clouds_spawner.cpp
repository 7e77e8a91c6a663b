/*
 * Sends clouds from a fixed pool across the field, one after another. OnCreated corrects the
 * limits and fills the pool; OnEnabled starts the loop that draws a lane and a sprite for each
 * cloud, and OnDisabled stops it and clears the sky. Whether a cloud's object is active is the
 * only mark of its being in use, so hiding it gives it back to the pool.
 */
#include "engine_core/pages/battle/stage/in_game_battle_clouds_spawner.h"

#include "engine_core/pages/battle/battle_speed_manager.h"
#include "platform/data/number.h"
#include "platform/data/shuffle.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(InGameBattleCloudsSpawner, spawnPoints, endPositions, cloudSprites, cloudPrefab, poolSize, initialCloudCount,
          layerDurationMultipliers, spawnIntervalMin, spawnIntervalMax, moveDurationMin, moveDurationMax)

void InGameBattleCloudsSpawner::PutLimitsRight() {
    constexpr float Shortest = 0.01f;
    // Limits of 2 and 0.5 become 0.5 and 2, and two zeros become 0.01 each. The interval thus
    // stays above zero, and the endless loop waits between clouds.
    auto order = [Shortest](float& low, float& high) {
        if (low > high) std::swap(low, high);
        low = std::max(low, Shortest);
        high = std::max(high, low);
    };
    order(spawnIntervalMin, spawnIntervalMax);
    order(moveDurationMin, moveDurationMax);
    poolSize = std::max(poolSize, 1);
    initialCloudCount = std::max(initialCloudCount, 1);
}

bool InGameBattleCloudsSpawner::HasLanes() const {
    // A lane is one index into both lists, so they must be equally long.
    return !spawnPoints.IsEmpty() && spawnPoints.Count() == endPositions.Count() && !cloudSprites.IsEmpty();
}

void InGameBattleCloudsSpawner::OnCreated() {
    PutLimitsRight();
    for (int32_t i = 0; i < poolSize; ++i) pool.push_back({MakeCloud(), {}});
}

void InGameBattleCloudsSpawner::OnEnabled() {
    if (!HasLanes()) return;
    // Only the first time is the sky filled in advance. When enabled again, it starts empty and
    // fills through the loop.
    if (!std::exchange(hasBegun, true)) {
        for (int32_t i = 0; i < initialCloudCount; ++i) SpawnOneCloud(true);
    }
    Detach(SpawnLoopAsync(spawnLoop.Renew(DestroyToken())));
}

void InGameBattleCloudsSpawner::OnDisabled() {
    spawnLoop.Cancel();
    for (Cloud& cloud : pool) {
        if (cloud.way) cloud.way->Kill();
        if (cloud.image) cloud.image->Owner().SetActive(false);
    }
}

Link<Image> InGameBattleCloudsSpawner::MakeCloud() {
    Link<Image> made = cloudPrefab ? Ref<Image>(Copy<Image>(cloudPrefab, &Owner()))
                                   : SceneObject::CreateRectangle("Cloud", &Owner())->Add<Image>();
    made->raycastTarget = false;
    made->Owner().SetActive(false);
    return made;
}

InGameBattleCloudsSpawner::Cloud* InGameBattleCloudsSpawner::FindFreeCloud() {
    for (Cloud& cloud : pool) {
        // The cloud's object may have been destroyed from outside.
        if (!cloud.image) cloud.image = MakeCloud();
        if (!cloud.image->Owner().IsActiveSelf()) return &cloud;
    }
    return nullptr;
}

int32_t InGameBattleCloudsSpawner::DrawLane() {
    if (lanesToCome.IsEmpty()) {
        const int32_t count = spawnPoints.Count();
        for (int32_t i = 0; i < count; ++i) lanesToCome.Add(i);
        Shuffle(lanesToCome);
        // Lanes are taken from the end of the list, so the last one must differ from the lane before.
        if (count > 1 && lanesToCome.Last() == lastLane) {
            // The upper bound is excluded, so the partner is never the last entry itself and the
            // swap always brings another lane.
            std::swap(lanesToCome.Last(), lanesToCome[Random::Range(0, count - 1)]);
        }
    }
    lastLane = lanesToCome.Last();
    lanesToCome.RemoveAt(lanesToCome.Count() - 1);
    return lastLane;
}

int32_t InGameBattleCloudsSpawner::DrawSprite() {
    const int32_t count = cloudSprites.Count();
    if (count < 2) return 0;
    // Draws from one sprite fewer and steps over the last one. With four sprites and 1 as the
    // last, 0 stays 0, while 1 and 2 become 2 and 3.
    int32_t drawn = Random::Range(0, lastSprite < 0 ? count : count - 1);
    if (lastSprite >= 0 && drawn >= lastSprite) ++drawn;
    return lastSprite = drawn;
}

void InGameBattleCloudsSpawner::SpawnOneCloud(bool isOnItsWay) {
    int32_t lane = DrawLane();
    Cloud* cloud = FindFreeCloud();
    // The lane has already been drawn here, so it loses its turn in this round if no cloud is
    // free.
    if (!cloud || !spawnPoints[lane] || !endPositions[lane]) return;
    Vector2 start = spawnPoints[lane]->AnchoredPosition();
    const float end = endPositions[lane]->AnchoredPosition().x;
    float seconds = Random::Range(moveDurationMin, moveDurationMax);
    if (lane < layerDurationMultipliers.Count() && layerDurationMultipliers[lane] > 0.01f) {
        seconds *= layerDurationMultipliers[lane];
    }
    if (isOnItsWay) {
        if (std::abs(end - start.x) <= 0.0001f) return;
        // The time shrinks with the way that is left, which keeps the speed. From -400 to 400 in
        // 16 seconds, a share of 0.25 starts the cloud at -200 with 12 seconds to go.
        float share = Random::Value();
        start.x = Mix(start.x, end, share);
        seconds = std::max(seconds * (1 - share), 0.01f);
    }
    cloud->image->SetSprite(cloudSprites[DrawSprite()]);
    auto& place = static_cast<RectTransform&>(cloud->image->GetTransform());
    place.SetAnchoredPosition(start);
    cloud->image->Owner().SetActive(true);
    cloud->way = tweens::Move(place, {end, start.y}, seconds);
    // The callback holds the image, not the pool's entry, and hides it at the end of the lane so
    // that FindFreeCloud can find it again.
    cloud->way->SetEase(Ease::Linear).SetUnscaled().OnComplete([image = cloud->image] {
        image->Owner().SetActive(false);
    });
}

Task<> InGameBattleCloudsSpawner::SpawnLoopAsync(CancellationToken token) {
    while (true) {
        SpawnOneCloud(false);
        float seconds = Random::Range(spawnIntervalMin, spawnIntervalMax);
        // The wait follows the battle's speed and takes whole milliseconds, 1250 for 1.25 seconds.
        // The loop has no end of its own and relies on the token that OnDisabled cancels.
        co_await BattleSpeedManager::Instance()->DelayAsync(static_cast<int32_t>(std::lrint(seconds * 1000)), token);
    }
}

}  // namespace engine_core::pages
