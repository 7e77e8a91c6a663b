#pragma once

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/master_data/decks/deck_extras.h"

namespace engine_core::common_data {

// The field players wear one kit, and the keeper another.
enum class UniformWearer : int32_t { FieldPlayers, Keeper };

class DeckSkinMasterWrapData : public MasterWrapData<DeckSkinMasterWrapData, master_data::DeckSkinMasterObject> {
public:
    using MasterWrapData::MasterWrapData;

    std::string Name() const { return ServerText(Row().name); }
    std::string Description() const { return ServerText(Row().description); }
    UniformWearer Wearer() const { return static_cast<UniformWearer>(Row().category - 1); }
    int64_t ImageId() const { return Row().imageId; }
    int64_t ThumbnailImageId() const { return Row().thumbnailImageId; }
};

// The kits that the player has besides those that everybody has.
class UserDeckSkinData {
public:
    void SetData(const List<int64_t>& deckSkinMIds) { owned = deckSkinMIds; }

    // The kits that the player can choose, in the order in which screens list them.
    List<Ref<DeckSkinMasterWrapData>> GetSelectable(UniformWearer wearer) const;
    // Whether the player has never looked at this uniform.
    bool IsNew(const DeckSkinMasterWrapData& uniform) const;
    bool Has(int64_t uniformMId) const { return owned.Contains(uniformMId); }
    bool HasNew(UniformWearer wearer) const;

private:
    List<int64_t> owned = List<int64_t>::Empty();
};

}  // namespace engine_core::common_data
