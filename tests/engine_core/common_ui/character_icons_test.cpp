#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "platform/assets/assets.h"
#include "tests/engine_core/game_screen_test.h"

namespace engine_core::common_ui {

class CharacterIconsTest : public GameScreenTest {};

TEST_F(CharacterIconsTest, ShowNothingThatTheirLayoutLeavesOut) {
    AssetResult<Ref<PlainCharacterIconUI>> original =
        Assets::Load<PlainCharacterIconUI>("Controls/PlainCharacterIconUI.prefab");
    original.WaitInPlace();
    Ref<PlainCharacterIconUI> icon = Copy(original.Result(), &ui->Owner());
    const CharacterElementTypeBadgeUI& badge = *icon->elementTypeBadgeUI;

    icon->SetLayoutType(PlainCharacterIconLayoutType::OnlyMain);
    icon->elementTypeBadgeUI->SetTypeSprite(common_data::CharacterElementType::Power);
    Until([&] { return badge.IsImageLoaded(); });
    EXPECT_FALSE(badge.targetImage->IsEnabled());
    icon->SetLayoutType(PlainCharacterIconLayoutType::Default);
    EXPECT_TRUE(badge.targetImage->IsEnabled());
}

}  // namespace engine_core::common_ui
