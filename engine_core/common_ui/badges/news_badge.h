#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/component.h"

namespace engine_core::common_ui {

// Base of controls that show whether there is something new. They check it again whenever that may have changed.
class NewsViewBase : public Component {
protected:
    virtual void ShowNews() = 0;
    void OnUpdate() final;

private:
    int64_t shown = -1;
};

// The red dot on a button. `news` lists what it stands for, by the names that are used with NEWS_AT.
class NewsBadge : public NewsViewBase {
public:
    List<std::string> news;

protected:
    void ShowNews() override;
};

}  // namespace engine_core::common_ui
