// The characters as solid figures: the joints of content/assets/Models/Figure.prefab with a body around them, which has
// the measures of the small drawn figures and wears their drawings.

#include <numbers>

#include "engine_core/artwork/player.h"
#include "engine_core/artwork/recipes.h"
#include "engine_core/skeletons/character_model.h"
#include "platform/assets/assets.h"
#include "platform/assets/built_in_content.h"
#include "platform/objects/transform.h"
#include "platform/render/skinned_mesh_renderer.h"
#include "platform/tasks/thread_pool.h"

namespace engine_core::artwork {

using skeletons::CharacterModelDataSource;
using skeletons::CharacterModelFigure;

namespace {

// Measures are in hundredths of a unit, as in the drawn figures.
constexpr float Turn = 2 * std::numbers::pi_v<float>;
constexpr float HeadSize = 52;  // half its width
constexpr Vector2 HeadMiddle = {0, 168};

// Where the parts are on a model's pictures, in pixels. Two drawings stand above a strip of plain colors: a match has
// dozens of these pictures in memory.
constexpr int32_t PictureWidth = 512, PictureHeight = 272;
struct Swatch {
    Vector2 place;
    static constexpr Vector2 Size = {128, 16};
};
// On the picture of the clothes:
constexpr Rect ShirtFront = {0, 16, 256, 256}, ShirtBack = {256, 16, 256, 256};
constexpr Swatch ShirtCloth = {{64, 8}}, Trim = {{192, 8}}, Shorts = {{320, 8}}, Boots = {{448, 8}};
// On the picture of the person:
constexpr Rect HeadBack = {256, 16, 256, 256}, LooseHair = {0, 16, 256, 256};
constexpr Swatch Limbs = {{320, 8}}, Skin = {{448, 8}};
// The face is there four times: to the right of this one the mouth is open, above it the eyes are shut.
constexpr int32_t FacesSize = 512;
constexpr Rect Face = {0, 0, 256, 256};
constexpr float HeadPixels = 66;  // pixels for half the width of the head
constexpr float ShirtPixels = 3;  // pixels for a hundredth of a unit

// The numbers of the joints, as the template lists them.
enum Part : uint32_t {
    Hip,
    Chest,
    Head,
    LeftArm,
    LeftForearm,
    RightArm,
    RightForearm,
    LeftLeg,
    LeftShin,
    LeftFoot,
    RightLeg,
    RightShin,
    RightFoot
};

struct Spot {
    Vector3 place;  // in hundredths of a unit; z points to where the figure looks
    Vector2 pixel;
};

// The measures of a body. Heads differ less than bodies do.
struct Measures {
    CharacterModelFigure figure = CharacterModelFigure::M;
    float height = 1;
    float width = 1;
    float head = 1;

    static Measures Of(Player::Figure figure) {
        using enum CharacterModelFigure;
        switch (figure) {
            case Player::Figure::S: return {S, 0.87f, 0.95f, 1.09f};
            case Player::Figure::L: return {L, 1.1f, 1.14f, 0.97f};
            default: return {};
        }
    }
};

class Sculptor {
public:
    Sculptor(const std::vector<Vector3>& joints, float width, Vector2 picture = {PictureWidth, PictureHeight})
        : mesh(New<SkinnedMesh>()), width(width), picture(picture) {
        mesh->joints = joints;
    }
    Ref<SkinnedMesh> Take() { return std::move(mesh); }

    // Adds a surface as a net of points, with a ring for each row. The surface is also asked for one more row and
    // column on each side, so that the light has no seam there.
    template <class Surface>
    void Add(int32_t rows, int32_t columns, Surface drawn, uint32_t joint, uint32_t next = 0, float bendAt = -1e6f) {
        auto surface = [&](int32_t row, int32_t column) {
            Spot spot = drawn(row, column);
            if (joint != Head) spot.place = spot.place * Vector3(width, 1, width);
            return spot;
        };
        auto first = static_cast<uint32_t>(mesh->corners.size());
        Vector3 middle;
        for (int32_t row = 0; row <= rows; ++row) {
            for (int32_t column = 0; column < columns; ++column) middle += surface(row, column).place;
        }
        middle = middle / static_cast<float>((rows + 1) * columns);
        for (int32_t row = 0; row <= rows; ++row) {
            for (int32_t column = 0; column <= columns; ++column) {
                Spot spot = surface(row, column);
                Vector3 along = surface(row, column + 1).place - surface(row, column - 1).place;
                Vector3 down = surface(row + 1, column).place - surface(row - 1, column).place;
                Vector3 out = spot.place - middle;
                Vector3 normal = Cross(along, down).Normalized();
                if (normal == Vector3()) normal = out.Normalized();
                if (Dot(normal, out) < 0) normal = -normal;
                // Around this joint the skin follows both bones, so that it bends softly.
                float share = std::clamp((bendAt - spot.place.y) / 10 + 0.5f, 0.0f, 1.0f);
                mesh->corners.push_back({.position = spot.place / 100,
                                         .normal = normal,
                                         .uv = {spot.pixel.x / picture.x, spot.pixel.y / picture.y},
                                         .joints = {joint, next},
                                         .share = share});
            }
        }
        auto width = static_cast<uint32_t>(columns + 1);
        for (uint32_t row = 0; row < static_cast<uint32_t>(rows); ++row) {
            for (uint32_t column = 0; column + 1 < width; ++column) {
                uint32_t a = first + row * width + column, b = a + width;
                mesh->indices.insert(mesh->indices.end(), {a, a + 1, b, b, a + 1, b + 1});
            }
        }
    }

    // Adds a round, upright body from its top ring to its bottom ring, with both ends closed.
    struct Ring {
        float y;
        Vector2 radii;
        float z = 0;
    };
    static const Ring& Of(const std::vector<Ring>& rings, int32_t row) {
        return rings[static_cast<size_t>(std::clamp(row, 0, static_cast<int32_t>(rings.size()) - 1))];
    }
    void AddTurned(float x, std::vector<Ring> rings, Swatch swatch, uint32_t joint, uint32_t next = 0,
                   float bendAt = -1e6f) {
        constexpr int32_t Columns = 12;
        rings.insert(rings.begin(), {rings.front().y, {}, rings.front().z});
        rings.push_back({rings.back().y, {}, rings.back().z});
        auto surface = [&](int32_t row, int32_t column) {
            const Ring& ring = Of(rings, row);
            float turn = static_cast<float>(column) * Turn / Columns;
            return Spot{{x + std::sin(turn) * ring.radii.x, ring.y, ring.z + std::cos(turn) * ring.radii.y},
                        swatch.place};
        };
        Add(static_cast<int32_t>(rings.size()) - 1, Columns, surface, joint, next, bendAt);
    }

private:
    Ref<SkinnedMesh> mesh;
    float width;
    Vector2 picture;
};

// A drawing that is blown up like a balloon: from the front it looks as it was drawn.
struct Balloon {
    const Bitmap& drawing;  // shows the head's middle in its own, and half the head's width as `HeadPixels`
    float z;
    float depth;
    float bend = 0;  // how much further in front its sides are than its middle
    bool isTail = false;  // hangs behind the head, not beside it
    // The middle of the drawing, from which it reaches to each side.
    Vector2 middle = Center;

    static constexpr int32_t Columns = 40, Rows = 7;
    static constexpr Vector2 Center = {128, 128};
    static constexpr float Pixels = HeadPixels / HeadSize;

    // How far the drawing reaches to each side, row by row.
    std::vector<float> Reaches() const {
        std::vector<float> reaches;
        auto isPainted = [this](Vector2 at) {
            bool isInside = at.x >= 0 && at.y >= 0 && at.x < 256 && at.y < 256;
            return isInside && drawing.At(static_cast<int32_t>(at.x), static_cast<int32_t>(at.y)).a > 128;
        };
        for (int32_t column = 0; column < Columns; ++column) {
            float turn = static_cast<float>(column) * Turn / Columns;
            float reach = Center.x;
            while (reach > 4 && !isPainted(middle + Vector2{std::sin(turn), std::cos(turn)} * reach)) reach -= 0.5f;
            reaches.push_back(reach);
        }
        return reaches;
    }

    // Adds the front or the back half. `picture` is the part of the model's texture that has the drawing.
    void AddHalf(Sculptor& sculptor, bool isBack, const Rect& picture) const {
        std::vector<float> reaches = Reaches();
        float least = *std::ranges::min_element(reaches);
        auto surface = [&](int32_t row, int32_t column) {
            float reach = reaches[static_cast<size_t>((column + Columns) % Columns)];
            float turn = static_cast<float>(column) * Turn / Columns;
            float angle = static_cast<float>(row) / Rows * Turn / 4;
            float share = std::sin(angle);
            // Parts that stick out are round only near their edge.
            float round = std::min(reach, least * 1.25f);
            Vector2 at =
                Vector2{std::sin(turn), std::cos(turn)} * (round * share + (reach - round) * std::pow(share, 4.0f));
            // The surface is flatter than a ball, so that the face can also be seen from the side.
            float high = std::pow(1 - std::pow(std::abs(share), 2.6f), 1 / 2.6f) * (row > Rows ? -depth : depth);
            Vector2 seen = at * ((reach - 3) / reach);
            Vector2 pixel = picture.Min() +
                            (isBack ? Vector2(picture.width - middle.x - seen.x, middle.y + seen.y) : middle + seen);
            at = (middle - Center + at) / Pixels;
            if (isBack) high = -high;
            // Seen from the front, its right is the figure's left.
            Vector3 place =
                isTail ? Vector3(high, at.y, z - at.x) : Vector3(-at.x, at.y, z + high + bend * at.x * at.x / 1000);
            return Spot{place + HeadMiddle, pixel};
        };
        sculptor.Add(Rows, Columns, surface, Head);
    }
};

// Draws what the outfit adds to the front of the shirt, in hundredths of its size.
void DrawOutfit(Painter& painter, const Player& player) {
    if (player.outfit == Player::Outfit::Tracksuit) {
        painter.Stroke(Outline::Polygon({{0, 0}, {0, 72}}), 5, Ink);
        painter.Stroke(Outline::Polygon({{0, 0}, {0, 72}}), 2, player.trim);
        return;
    }
    for (float side : {-1.0f, 1.0f}) {
        painter.Stroke(Outline::Polygon({{14 * side, 44}, {10 * side, 72}}), 5, colors::White);
    }
    Draw(painter, Outline::Rectangle({-21, -8, 42, 54}, 8), Paint::Down(colors::White, Color::Hex(0xDDE5F7)), 2.4f);
    Draw(painter, Outline::Rectangle({-11, 8, 22, 15}, 4), Color::Hex(0xF0F4FF), 2);
}

void FillSwatch(Painter& painter, Swatch swatch, const Paint& paint) {
    Vector2 corner = swatch.place - Swatch::Size / 2;
    painter.Fill(Outline::Rectangle({corner.x, corner.y, Swatch::Size.x, Swatch::Size.y}), paint);
}

// Draws all clothes of a model.
void DrawClothes(Painter& painter, const Player& player) {
    bool isPlaying = player.outfit == Player::Outfit::Kit;
    FillSwatch(painter, ShirtCloth, player.shirt);
    FillSwatch(painter, Trim, player.trim);
    FillSwatch(painter, Shorts, isPlaying ? Darker(player.trim, 0.06f) : Darker(player.shirt, 0.32f));
    FillSwatch(painter, Boots, player.hair);
    for (const Rect& area : {ShirtFront, ShirtBack}) {
        Painter::Clip clip(painter, Outline::Rectangle(area));
        painter.Fill(Outline::Rectangle(area), player.shirt);
        Painter::Space space(painter, {area.Center().x, area.y}, ShirtPixels);
        {
            Painter::Space pattern(painter, {}, 34);
            DrawShirtPattern(painter, player, Outline::Rectangle({-2, 0, 4, 4}), 1.9f, 1);
        }
        bool isBack = area == ShirtBack;
        if (!isPlaying) {
            if (!isBack) DrawOutfit(painter, player);
            continue;
        }
        Outline number =
            Outline::Text(std::to_string(player.shirtNumber), {0, isBack ? 30.0f : 31.0f}, isBack ? 27 : 21);
        painter.Stroke(number, 6, Ink);
        painter.Fill(number, colors::White);
    }
}

template <class Drawing>
Bitmap DrawHeadPart(Drawing drawing) {
    Painter painter(256, 256, 256);
    Painter::Space space(painter, Balloon::Center, HeadPixels);
    drawing(painter);
    return painter.Take();
}

// The center of all painted pixels; none for an empty drawing.
Optional<Vector2> MiddleOf(const Bitmap& drawing) {
    Vector2 sum;
    float count = 0;
    for (int32_t y = 0; y < drawing.height; ++y) {
        for (int32_t x = 0; x < drawing.width; ++x) {
            if (drawing.At(x, y).a < 128) continue;
            sum += {static_cast<float>(x), static_cast<float>(y)};
            ++count;
        }
    }
    return count > 0 ? Optional<Vector2>(sum / count) : Optional<Vector2>();
}

Bitmap DrawPerson(const Player& player) {
    Painter painter(PictureWidth, PictureHeight, PictureWidth);
    painter.Fill(Outline::Rectangle(LooseHair), Paint::Down(player.hair, Darker(player.hair, 0.35f)));
    FillSwatch(painter, Skin, player.skin);
    bool isCovered = player.outfit == Player::Outfit::Tracksuit;
    FillSwatch(painter, Limbs, isCovered ? Darker(player.shirt, 0.08f) : player.skin);
    Painter::Clip clip(painter, Outline::Rectangle(HeadBack));
    Painter::Space space(painter, HeadBack.Center(), HeadPixels);
    DrawHeadFromBehind(painter, player, true);
    return painter.Take();
}

void DrawFaces(Painter& painter, Player player) {
    // This hair color shows through the soft edges of the drawings.
    painter.Fill(Outline::Rectangle({0, 0, FacesSize, FacesSize}), Darker(player.hair, 0.2f));
    for (bool areEyesShut : {false, true}) {
        for (bool isMouthOpen : {false, true}) {
            player.areEyesShut = areEyesShut;
            player.isMouthOpen = isMouthOpen;
            Rect area = {isMouthOpen ? Face.width : 0, areEyesShut ? Face.height : 0, Face.width, Face.height};
            Painter::Clip clip(painter, Outline::Rectangle(area));
            Painter::Space space(painter, area.Center(), HeadPixels);
            DrawHead(painter, player, true);
        }
    }
}

// Fills the gaps at the edges of drawings, which would be black otherwise.
void FillGaps(Bitmap& picture, Color color) {
    for (Color32& pixel : picture.pixels) {
        Color over = pixel;
        pixel = Color32((over * over.a + color * (1 - over.a)).WithAlpha(1));
    }
}

Ref<SkinnedMesh> ShapeClothes(Sculptor sculptor) {
    using Ring = Sculptor::Ring;
    // The shirt, with a picture on its front and another on its back.
    const std::vector<Ring> shirt = {{127, {9, 8}},  {125, {17, 13}}, {119, {26, 18}}, {108, {31, 21}}, {94, {31, 22}},
                                     {78, {30, 22}}, {64, {31, 23}},  {57, {32, 24}},  {56, {20, 15}}};
    constexpr int32_t Columns = 10;
    for (bool isBack : {false, true}) {
        auto surface = [&](int32_t row, int32_t column) {
            const Ring& ring = Sculptor::Of(shirt, row);
            float turn = (static_cast<float>(column) / Columns - 0.5f + (isBack ? 1 : 0)) * Turn / 2;
            Vector3 place = {std::sin(turn) * ring.radii.x, ring.y, std::cos(turn) * ring.radii.y};
            const Rect& area = isBack ? ShirtBack : ShirtFront;
            return Spot{
                place,
                {area.Center().x + (isBack ? place.x : -place.x) * ShirtPixels, area.y + (place.y - 56) * ShirtPixels}};
        };
        sculptor.Add(static_cast<int32_t>(shirt.size()) - 1, Columns, surface, Chest);
    }
    sculptor.AddTurned(0, {{66, {20, 15}}, {64, {29, 21}}, {54, {32, 22}}, {44, {30, 20}}, {42, {10, 8}}}, Shorts, Hip);
    for (float side : {-1.0f, 1.0f}) {
        bool isLeft = side < 0;
        uint32_t arm = isLeft ? LeftArm : RightArm, leg = isLeft ? LeftLeg : RightLeg;
        uint32_t shin = isLeft ? LeftShin : RightShin, foot = isLeft ? LeftFoot : RightFoot;
        float x = 29 * side;
        sculptor.AddTurned(x, {{122, {3, 3}}, {120, {9, 9}}, {114, {13, 13}}, {104, {14, 14}}, {91, {14, 14}}},
                           ShirtCloth, arm);
        sculptor.AddTurned(x, {{91, {14.3f, 14.3f}}, {86, {14.3f, 14.3f}}, {85, {6, 6}}}, Trim, arm);
        x = 15 * side;
        sculptor.AddTurned(x, {{58, {8, 8}}, {54, {15, 16}}, {44, {16, 17}}, {36, {16, 17}}, {35, {7, 7}}}, Shorts,
                           leg);
        sculptor.AddTurned(x, {{29, {6, 6}}, {28, {11, 11}}, {24, {11.5f, 11.5f}}, {23, {11, 11}}}, ShirtCloth, shin);
        sculptor.AddTurned(x, {{24, {11, 11}}, {10, {10, 10}}, {6, {5, 5}}}, Trim, shin);
        sculptor.AddTurned(x,
                           {{17, {4, 4}, -1},
                            {16, {10, 11}, 0},
                            {11, {13, 17}, 4},
                            {5, {14, 20}, 6},
                            {1, {13.5f, 20}, 6},
                            {0, {6, 10}, 6}},
                           Boots, foot);
    }
    return sculptor.Take();
}

Bitmap DrawBareHead(Player player) {
    player.extra = Player::Extra::None;
    return DrawHeadPart([&](Painter& painter) { DrawHead(painter, player, true); });
}

Ref<SkinnedMesh> ShapePerson(Sculptor sculptor, const Balloon& head, const Player& player) {
    head.AddHalf(sculptor, true, HeadBack);
    Bitmap hair = DrawHeadPart([&](Painter& painter) { DrawHairBehind(painter, player); });
    if (Optional<Vector2> middle = MiddleOf(hair)) {
        bool isTail = middle->x > Balloon::Center.x + 20;
        Balloon loose{hair, isTail ? 6.0f : -34.0f, 12, 6, isTail, *middle};
        for (bool isBack : {false, true}) loose.AddHalf(sculptor, isBack, LooseHair);
    }
    sculptor.AddTurned(0, {{132, {9, 9}}, {120, {9, 9}}}, Skin, Chest);
    for (float side : {-1.0f, 1.0f}) {
        bool isLeft = side < 0;
        sculptor.AddTurned(45 * side, {{170, {2, 2}}, {168, {6, 7}}, {160, {8, 9}}, {152, {5, 6}}, {149, {2, 2}}}, Skin,
                           Head);
        sculptor.AddTurned(29 * side,
                           {{98, {8, 8}}, {90, {9, 9}}, {84, {9, 9}}, {78, {9, 9}}, {66, {9.5f, 9.5f}}, {61, {9, 9}}},
                           Limbs, isLeft ? LeftArm : RightArm, isLeft ? LeftForearm : RightForearm, 83);
        sculptor.AddTurned(29 * side, {{64, {9, 9}}, {58, {10, 10}}, {53, {7, 7}}, {51, {2, 2}}}, Skin,
                           isLeft ? LeftForearm : RightForearm);
        sculptor.AddTurned(15 * side, {{44, {9, 9}}, {36, {10, 10}}, {32, {10, 10}}, {28, {10, 10}}, {20, {9, 9}}},
                           Limbs, isLeft ? LeftLeg : RightLeg, isLeft ? LeftShin : RightShin, 32);
    }
    return sculptor.Take();
}

// The player whom a model shows: a character, a person whatever card shows him, or somebody in a story, who has one of
// the lowest numbers.
Player PlayerOf(const Subject& subject) {
    constexpr int64_t FirstPerson = 1000, LastPerson = 999'999, Forms = 1000;
    int64_t number = subject.Number();
    if (number < FirstPerson) return AppearanceOf(subject)->player;
    return Player(number > LastPerson ? number : number * Forms);
}

// "Models/Characters/10011001/model_character_10011001.prefab", and the same with a person's number.
bool IsModel(std::string_view address) {
    return address.starts_with("Models/Characters/") && address.ends_with(".prefab") &&
           address.find("_sugoroku") == std::string_view::npos && AppearanceOf(Subject(address));
}

void Dress(SceneObject& part, Ref<SkinnedMesh> mesh, const List<Link<SceneObject>>& joints, const Bitmap& picture) {
    auto renderer = part.Get<SkinnedMeshRenderer>();
    Ref<Material> material = Material::Of("toon");
    material->SetTexture("_MainTex", New<Texture>(picture, true));
    material->SetVector("_MainTex_Offset", {});
    material->SetColor("_Outline_Color", Ink);
    material->SetNumber("_Outline_Width", 0.036f);
    material->SetNumber("_Offset_Z", 0.04f);
    material->SetNumber("_Nearest_Distance", 10);
    material->SetNumber("_Farthest_Distance", 80);
    material->SetNumber("_Is_LightColor_Outline", 1);
    material->SetNumber("_Tweak_transparency", 0);
    material->SetNumber("_ClippingMode", 0);
    material->SetNumber("_ToonTechnique", static_cast<float>(skeletons::ToonTechnique::ThreeColorToon));
    material->SetPass(SkinnedMeshRenderer::DepthPass, false);
    renderer->SetMaterial(material);
    renderer->SetBody(std::move(mesh), joints);
}

Task<Ref<Object>> MakeModel(std::string address) {
    AssetResult<Ref<SceneObject>> loading = Assets::Load<SceneObject>("Models/Figure.prefab");
    co_await loading.Wait();
    Ref<SceneObject> model = CopyAsTemplate(loading.Result().get());
    loading.Release();
    Player player = PlayerOf(Subject(address));
    Measures measures = Measures::Of(player.figure);
    if (player.isChild) measures.height = 0.7f, measures.head *= 1.15f;
    List<Link<SceneObject>> joints;
    std::vector<Vector3> places;
    for (const Ref<Joint>& joint : model->GetAllInChildren<Joint>(true)) {
        Transform& place = joint->GetTransform();
        place.SetLocalPosition(place.LocalPosition() * Vector3(measures.width, 1, measures.width));
        joints.Add(&joint->Owner());
        places.push_back(place.Position());
    }
    model->Get<CharacterModelDataSource>()->figure = measures.figure;
    model->GetTransform().SetLocalScale(Vector3(1, 1, 1) * measures.height);
    joints[Head]->GetTransform().SetLocalScale(Vector3(1, 1, 1) * measures.head);

    struct Look {
        Bitmap picture;
        Ref<SkinnedMesh> mesh;
    };
    struct Looks {
        Look clothes, person, face;
    };
    Looks looks = co_await RunOnPool([=] {
        Sculptor face(places, measures.width, {FacesSize, FacesSize});
        Bitmap bareHead = DrawBareHead(player);
        Balloon head{bareHead, 2, 44};
        head.AddHalf(face, false, Face);
        Painter clothes(PictureWidth, PictureHeight, PictureWidth), faces(FacesSize, FacesSize, FacesSize);
        DrawClothes(clothes, player);
        DrawFaces(faces, player);
        Looks made = {{clothes.Take(), ShapeClothes({places, measures.width})},
                      {DrawPerson(player), ShapePerson({places, measures.width}, head, player)},
                      {faces.Take(), face.Take()}};
        FillGaps(made.person.picture, Darker(player.hair, 0.2f));
        return made;
    });
    Dress(*model->Find("Body"), looks.clothes.mesh, joints, looks.clothes.picture);
    Dress(*model->Find("Skin"), looks.person.mesh, joints, looks.person.picture);
    Dress(*model->Find("Face"), looks.face.mesh, joints, looks.face.picture);
    co_return model;
}

[[maybe_unused]] const int recipe = BuiltInContent::AddRecipe({IsModel, MakeModel});

}  // namespace

void DrawModelClothes(Painter& painter, const Subject& subject) {
    Player player = PlayerOf(subject);
    player.PutOnKit(subject.Number(1));
    Painter::Space space(painter, {}, 100.0f / PictureWidth);
    DrawClothes(painter, player);
}

void DrawModelFaces(Painter& painter, const Subject& subject) {
    Painter::Space space(painter, {}, 100.0f / FacesSize);
    DrawFaces(painter, AppearanceOf(subject)->player);
}

}  // namespace engine_core::artwork
