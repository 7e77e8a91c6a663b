#pragma once

#include "engine_core/common_data/rewards/reward_data.h"

namespace engine_core::networking {
struct ChoiceUserChoice;
struct GachaGetChoiceDetailAPIResponse;
struct MasterDetailElement;
}  // namespace engine_core::networking

namespace engine_core::common_data {

// Which prizes of a lottery the player wants to come more often: some of each element's.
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
    // The chosen contents by element. Their order doesn't count.
    using Selections = std::map<int64_t, List<int64_t>>;

    explicit GachaPickUpData(const networking::GachaGetChoiceDetailAPIResponse& response);

    int64_t ChoiceMId() const { return choiceMId; }
    const List<Element>& Elements() const { return elements; }

    // As the server has them; an element without any is there, too.
    const Selections& Selected() const { return selected; }
    void SetSelected(const Selections& selections) { selected = selections; }
    bool IsChanged(const Selections& selections) const;
    // As the server takes them.
    static List<networking::ChoiceUserChoice> Request(const Selections& selections);

    // This device remembers which contents the player hasn't looked at yet: they are marked.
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
