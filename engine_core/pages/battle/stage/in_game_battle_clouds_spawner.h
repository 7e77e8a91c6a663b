#pragma once

#include "engine_core/engine_core.h"
#include "platform/animation/tween.h"
#include "platform/ui/image.h"

namespace engine_core::pages {

// Clouds that drift over the field in lanes, by themselves. Neither a lane nor a picture comes twice in a row, and all
// lanes come before one comes again.
class InGameBattleCloudsSpawner : public Component {
public:
    // Where each lane begins and ends.
    List<Link<RectTransform>> spawnPoints;
    List<Link<RectTransform>> endPositions;
    List<Ref<Sprite>> cloudSprites;
    Maybe<Image> cloudPrefab;
    // None is made after the start.
    int32_t poolSize = 16;
    // On their way when it is first switched on.
    int32_t initialCloudCount = 6;
    // By how much a lane takes longer than others.
    List<float> layerDurationMultipliers = List<float>::Empty();
    // Seconds of the battle.
    float spawnIntervalMin = 0.8f;
    float spawnIntervalMax = 1.8f;
    // Seconds for a whole lane.
    float moveDurationMin = 10;
    float moveDurationMax = 18;

protected:
    void OnValidate() override { PutLimitsRight(); }
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    struct Cloud {
        Link<Image> image;
        Ref<Tween> way;
    };

    void PutLimitsRight();
    bool HasLanes() const;
    Link<Image> MakeCloud();
    // None if all are on their way.
    Cloud* FindFreeCloud();
    int32_t DrawLane();
    int32_t DrawSprite();
    void SpawnOneCloud(bool isOnItsWay);
    Task<> SpawnLoopAsync(CancellationToken token);

    std::vector<Cloud> pool;
    RenewableSource spawnLoop;
    bool hasBegun = false;
    List<int32_t> lanesToCome = List<int32_t>::Empty();
    int32_t lastLane = -1;
    int32_t lastSprite = -1;
};

}  // namespace engine_core::pages
