#include "engine_core/common_data/decks/user_deck_skin_data.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/endpoints/deck_skin.h"
#include "engine_core/save_data/local_save_manager.h"

namespace engine_core::common_data {

using namespace networking;

DEFINE_USER_DATA(DeckSkinData, UserDeckSkinData)

ON_REPLY(DeckSkinGetData) {
    // Kits are never taken away.
    if (!response.mDeckSkinIdList.IsEmpty()) User().DeckSkinData().SetData(response.mDeckSkinIdList);
}

List<Ref<DeckSkinMasterWrapData>> UserDeckSkinData::GetSelectable(UniformWearer wearer) const {
    auto uniforms = List<Ref<DeckSkinMasterWrapData>>::Empty();
    for (const auto& row : Tables().DeckSkinMaster().Values()) {
        bool isForThem = row.category == static_cast<int64_t>(wearer) + 1;
        if (isForThem && (row.isPrimary || owned.Contains(row.id))) uniforms.Add(New<DeckSkinMasterWrapData>(&row));
    }
    uniforms.Sort([](const auto& a, const auto& b) { return a->Row().displayPriority < b->Row().displayPriority; });
    return uniforms;
}

bool UserDeckSkinData::IsNew(const DeckSkinMasterWrapData& uniform) const {
    const auto& viewed = save_data::LocalSaveManager::SaveData().NewItemLocalSaveData.ViewedUniformList;
    return !uniform.Row().isPrimary && !viewed.Contains(uniform.MId());
}

bool UserDeckSkinData::HasNew(UniformWearer wearer) const {
    return GetSelectable(wearer).Any([this](const auto& uniform) { return IsNew(*uniform); });
}

}  // namespace engine_core::common_data
