#include "engine_core/common_data/gacha/gacha_pick_up_data.h"

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/networking/endpoints/gacha.h"
#include "engine_core/save_data/local_save_manager.h"

namespace engine_core::common_data {

using namespace networking;
using save_data::GachaPickUpLocalSaveData;
using save_data::LocalSaveManager;

namespace {

GachaPickUpLocalSaveData* FindSeen(int64_t choiceMId, int64_t elementId) {
    return LocalSaveManager::SaveData().GachaSaveData.PickUpDataList.Find([&](const GachaPickUpLocalSaveData& each) {
        return each.ChoiceId == choiceMId && each.ElementId == elementId;
    });
}

}  // namespace

GachaPickUpData::GachaPickUpData(const GachaGetChoiceDetailAPIResponse& response)
    : choiceMId(response.masterChoiceDetail.id) {
    for (const MasterDetailElement& record : response.masterChoiceDetail.elementList) {
        Element element{record.id, ServerText(record.name), record.choiceCount};
        for (const MasterDetailContent& content : record.contentList) {
            List<RewardData> rewards = RewardData::ListOf(content.prizeList);
            if (!rewards.IsEmpty()) element.contents.Add({content.id, rewards[0]});
        }
        const auto* own = response.userChoiceList.Find(&ChoiceUserChoice::mGachaChoiceElementId, record.id);
        selected[record.id] = own ? own->mCommonPrizeContentIdList : List<int64_t>::Empty();
        elements.Add(std::move(element));
    }
}

bool GachaPickUpData::IsChanged(const Selections& selections) const {
    return std::ranges::any_of(selected, [&](const auto& each) {
        auto other = selections.find(each.first);
        return other == selections.end() || !std::ranges::is_permutation(each.second, other->second);
    });
}

List<ChoiceUserChoice> GachaPickUpData::Request(const Selections& selections) {
    auto choices = List<ChoiceUserChoice>::Empty();
    for (const auto& [elementId, contentIds] : selections) choices.Add({elementId, contentIds});
    return choices;
}

bool GachaPickUpData::IsSeen(const Element& element, int64_t contentId) const {
    const GachaPickUpLocalSaveData* seen = FindSeen(choiceMId, element.id);
    return seen && seen->ConfirmedPrizeIds.Contains(contentId);
}

bool GachaPickUpData::IsAllSeen(const Element& element) const {
    return std::ranges::all_of(element.contents, [&](const Content& each) { return IsSeen(element, each.id); });
}

bool GachaPickUpData::IsAllSeen() const {
    return std::ranges::all_of(elements, [this](const Element& element) { return IsAllSeen(element); });
}

void GachaPickUpData::MarkAsSeen(const Element& element) const {
    if (IsAllSeen(element)) return;
    GachaPickUpLocalSaveData* seen = FindSeen(choiceMId, element.id);
    if (!seen) {
        seen = &LocalSaveManager::SaveData().GachaSaveData.PickUpDataList.Add(
            {.ChoiceId = choiceMId, .ElementId = element.id});
    }
    for (const Content& content : element.contents) {
        if (!seen->ConfirmedPrizeIds.Contains(content.id)) seen->ConfirmedPrizeIds.Add(content.id);
    }
    LocalSaveManager::SaveSoon();
}

}  // namespace engine_core::common_data
