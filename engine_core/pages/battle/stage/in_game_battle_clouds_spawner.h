#pragma once

#include "engine_core/engine_core.h"
#include "platform/animation/tween.h"
#include "platform/ui/image.h"

namespace engine_core::pages {

// Clouds that drift over the field in lanes. All lanes are used before one comes again, and neither a lane nor a
// picture comes twice in a row.
class InGameBattleCloudsSpawner : public Component {
public:
    // Where each lane begins and ends.
    List<Link<RectTransform>> spawnPoints;
    List<Link<RectTransform>> endPositions;
    List<Ref<Sprite>> cloudSprites;
    Maybe<Image> cloudPrefab;
    // All clouds are made at the start and used again.
    int32_t poolSize = 16;
    // How many clouds are already on their way at the beginning.
    int32_t initialCloudCount = 6;
    // A factor for each lane, by which its clouds take longer.
    List<float> layerDurationMultipliers = List<float>::Empty();
    // The time between two clouds, in seconds at the battle's speed.
    float spawnIntervalMin = 0.8f;
    float spawnIntervalMax = 1.8f;
    // The seconds that a cloud takes for a whole lane.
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
    // A cloud that isn't in use; null if all are on their way.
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
