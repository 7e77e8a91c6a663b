#pragma once

#include "engine_core/common_data/rewards/reward_data.h"

namespace engine_core::networking {
struct ChoiceUserChoice;
struct GachaGetChoiceDetailAPIResponse;
struct MasterDetailElement;
}  // namespace engine_core::networking

namespace engine_core::common_data {

// In some lotteries the player chooses which prizes come more often. Prizes are grouped in elements, and he chooses
// `choiceCount` of each.
class GachaPickUpData {
public:
    struct Content {
        int64_t id = 0;
        RewardData reward;
    };
    struct Element {
        int64_t id = 0;
        std::string name;
        int64_t choiceCount = 0;
        List<Content> contents = List<Content>::Empty();
    };
    // The ids of the chosen contents by the id of their element. Their order doesn't matter.
    using Selections = std::map<int64_t, List<int64_t>>;

    explicit GachaPickUpData(const networking::GachaGetChoiceDetailAPIResponse& response);

    int64_t ChoiceMId() const { return choiceMId; }
    const List<Element>& Elements() const { return elements; }

    // The choice that the server knows. Elements without one have an empty list.
    const Selections& Selected() const { return selected; }
    void SetSelected(const Selections& selections) { selected = selections; }
    bool IsChanged(const Selections& selections) const;
    // The choice in the form that the server's request needs.
    static List<networking::ChoiceUserChoice> Request(const Selections& selections);

    // The save remembers which contents the player has seen. New ones are marked.
    bool IsSeen(const Element& element, int64_t contentId) const;
    bool IsAllSeen(const Element& element) const;
    bool IsAllSeen() const;
    void MarkAsSeen(const Element& element) const;

private:
    int64_t choiceMId = 0;
    List<Element> elements = List<Element>::Empty();
    Selections selected;
};

}  // namespace engine_core::common_data
