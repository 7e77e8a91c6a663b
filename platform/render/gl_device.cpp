#include "platform/render/gl_device.h"

#include <GLES3/gl3.h>

namespace platform {
namespace {

struct GlTexture {
    TextureLayout layout;
    int64_t bytes = 0;
    // Targets are drawn into these buffers, and `pictureBuffer` has the finished picture. Without samples, both are the
    // same.
    GLuint samplesColor = 0;
    GLuint samplesDepth = 0;
    GLuint samplesBuffer = 0;
    GLuint pictureBuffer = 0;

    bool HasSamples() const { return layout.samples > 1; }
};

struct GlProgram {
    std::unordered_map<std::string, GLint> places;

    GLint Place(GLuint program, const std::string& name) {
        auto [found, added] = places.try_emplace(name, -1);
        if (added) found->second = glGetUniformLocation(program, name.c_str());
        return found->second;
    }
};

GLuint Compile(GLenum kind, const std::string& text) {
    GLuint shader = glCreateShader(kind);
    const char* start = text.c_str();
    glShaderSource(shader, 1, &start, nullptr);
    glCompileShader(shader);
    GLint compiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
    if (compiled) return shader;
    char report[2048] = {};
    glGetShaderInfoLog(shader, sizeof report, nullptr, report);
    glDeleteShader(shader);
    throw FormatError(std::string("The shader doesn't compile: ") + report);
}

class GlDevice final : public ScreenDevice {
public:
    GlDevice() {
        glGenVertexArrays(1, &arrays);
        glBindVertexArray(arrays);
        glGenBuffers(1, &vertexBuffer);
        glGenBuffers(1, &indexBuffer);
        glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
        auto attribute = [](GLuint place, GLint count, GLenum type, GLboolean normalized, size_t offset) {
            glEnableVertexAttribArray(place);
            glVertexAttribPointer(place, count, type, normalized, sizeof(Vertex), reinterpret_cast<void*>(offset));
        };
        attribute(0, 3, GL_FLOAT, GL_FALSE, offsetof(Vertex, position));
        attribute(1, 4, GL_UNSIGNED_BYTE, GL_TRUE, offsetof(Vertex, color));
        attribute(2, 2, GL_FLOAT, GL_FALSE, offsetof(Vertex, uv));
        attribute(3, 2, GL_FLOAT, GL_FALSE, offsetof(Vertex, uv1));
        glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
        glDisable(GL_DITHER);

        glGenRenderbuffers(1, &keptColor);
        glGenRenderbuffers(1, &keptDepth);
        glGenFramebuffers(1, &keptBuffer);
        glBindFramebuffer(GL_FRAMEBUFFER, keptBuffer);
        glBindRenderbuffer(GL_RENDERBUFFER, keptColor);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, keptColor);
        glBindRenderbuffer(GL_RENDERBUFFER, keptDepth);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, keptDepth);
        glBindFramebuffer(GL_FRAMEBUFFER, 0);
    }

    ~GlDevice() override {
        while (!textures.empty()) DestroyTexture(textures.begin()->first);
        for (const auto& [program, known] : programs) glDeleteProgram(program);
        glDeleteFramebuffers(1, &keptBuffer);
        glDeleteRenderbuffers(1, &keptColor);
        glDeleteRenderbuffers(1, &keptDepth);
        glDeleteBuffers(1, &vertexBuffer);
        glDeleteBuffers(1, &indexBuffer);
        glDeleteVertexArrays(1, &arrays);
    }

    bool CanDraw() const override { return true; }

    void SetScreenSize(int32_t width, int32_t height) override {
        screen = {0, 0, width, height};
        glBindRenderbuffer(GL_RENDERBUFFER, keptColor);
        glRenderbufferStorage(GL_RENDERBUFFER, GL_RGBA8, width, height);
        glBindRenderbuffer(GL_RENDERBUFFER, keptDepth);
        glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, width, height);
        if (!target) glViewport(0, 0, width, height);
    }

    void SetLimit(const Optional<PixelRect>& area) override { limit = area; }

    void BeginKept(const Optional<PixelRect>& area) override {
        isKeeping = true;
        limit = area;
        glBindFramebuffer(GL_FRAMEBUFFER, BufferOf(target));
    }

    void ShowKept() override {
        glDisable(GL_SCISSOR_TEST);
        glBindFramebuffer(GL_READ_FRAMEBUFFER, keptBuffer);
        glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
        glBlitFramebuffer(0, 0, screen.width, screen.height, 0, 0, screen.width, screen.height, GL_COLOR_BUFFER_BIT,
                          GL_NEAREST);
        isKeeping = false;
        limit.Reset();
        glBindFramebuffer(GL_FRAMEBUFFER, BufferOf(target));
    }

    uint32_t CreateTexture(const TextureLayout& layout) override {
        GlTexture made = {.layout = layout};
        GLuint name = 0;
        glGenTextures(1, &name);
        Bind(name);
        glTexStorage2D(GL_TEXTURE_2D, layout.levels, GL_RGBA8, layout.width, layout.height);
        made.bytes = int64_t{4} * layout.width * layout.height;
        if (layout.isTarget) MakeBuffers(name, made);
        counts.textureBytes += made.bytes;
        ++counts.textures;
        textures[name] = made;
        SetFilter(name, layout.filter);
        return name;
    }

    void WriteTexture(uint32_t texture, int32_t level, const PixelRect& area, const Color32* pixels) override {
        Bind(texture);
        glTexSubImage2D(GL_TEXTURE_2D, level, area.x, area.y, area.width, area.height, GL_RGBA, GL_UNSIGNED_BYTE,
                        pixels);
    }

    void FillMipLevels(uint32_t texture) override {
        Bind(texture);
        glGenerateMipmap(GL_TEXTURE_2D);
    }

    void SetFilter(uint32_t texture, TextureFilter filter) override {
        Bind(texture);
        bool linear = filter == TextureFilter::Linear;
        GLint small = linear ? GL_LINEAR : GL_NEAREST;
        if (textures[texture].layout.levels > 1) small = linear ? GL_LINEAR_MIPMAP_LINEAR : GL_NEAREST_MIPMAP_NEAREST;
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, small);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, linear ? GL_LINEAR : GL_NEAREST);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    }

    void DestroyTexture(uint32_t texture) override {
        auto found = textures.find(texture);
        if (found == textures.end()) return;
        if (target == texture) SetTarget(0);
        const GlTexture& gone = found->second;
        glDeleteFramebuffers(1, &gone.samplesBuffer);
        glDeleteFramebuffers(1, &gone.pictureBuffer);
        glDeleteRenderbuffers(1, &gone.samplesColor);
        glDeleteRenderbuffers(1, &gone.samplesDepth);
        glDeleteTextures(1, &texture);
        counts.textureBytes -= gone.bytes;
        --counts.textures;
        textures.erase(found);
    }

    uint32_t CreateProgram(const std::string& vertexText, const std::string& fragmentText) override {
        GLuint vertex = Compile(GL_VERTEX_SHADER, vertexText);
        GLuint fragment = 0;
        try {
            fragment = Compile(GL_FRAGMENT_SHADER, fragmentText);
        } catch (...) {
            glDeleteShader(vertex);
            throw;
        }
        GLuint program = glCreateProgram();
        glAttachShader(program, vertex);
        glAttachShader(program, fragment);
        glLinkProgram(program);
        glDeleteShader(vertex);
        glDeleteShader(fragment);
        GLint linked = 0;
        glGetProgramiv(program, GL_LINK_STATUS, &linked);
        if (!linked) {
            char report[2048] = {};
            glGetProgramInfoLog(program, sizeof report, nullptr, report);
            glDeleteProgram(program);
            throw FormatError(std::string("The shader doesn't link: ") + report);
        }
        programs[program];
        return program;
    }

    void DestroyProgram(uint32_t program) override {
        if (programs.erase(program)) glDeleteProgram(program);
    }

    void SetTarget(uint32_t texture) override {
        if (texture == target) return;
        Finish();
        target = texture;
        glBindFramebuffer(GL_FRAMEBUFFER, BufferOf(texture));
        PixelRect area = TargetArea();
        glViewport(0, 0, area.width, area.height);
    }

    uint32_t Target() const override { return target; }

    void Clear(Color color, bool alsoColor) override {
        SetScissor({});
        glDepthMask(GL_TRUE);
        glStencilMask(255);
        glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
        glClearDepthf(1);
        glClearStencil(0);
        glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT | (alsoColor ? GL_COLOR_BUFFER_BIT : 0u));
    }

    void SetCamera(const Matrix& viewProjection) override { camera = viewProjection; }

    void Upload(const std::shared_ptr<const Mesh>& triangles) override {
        std::span corners = triangles->vertices;
        std::span indices = triangles->indices;
        glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(corners.size_bytes()), corners.data(), GL_STREAM_DRAW);
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size_bytes()), indices.data(),
                     GL_STREAM_DRAW);
    }

    void Draw(const DrawState& state, uint32_t firstIndex, uint32_t indexCount) override {
        Use(state);
        glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(indexCount), GL_UNSIGNED_INT,
                       reinterpret_cast<void*>(size_t{firstIndex} * sizeof(uint32_t)));
        ++counts.draws;
        counts.triangles += indexCount / 3;
    }

    Bitmap Read(const PixelRect& area) override {
        Bitmap image(area.width, area.height);
        Finish();
        if (target) glBindFramebuffer(GL_READ_FRAMEBUFFER, textures[target].pictureBuffer);
        glReadPixels(area.x, area.y, area.width, area.height, GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
        if (target) glBindFramebuffer(GL_FRAMEBUFFER, textures[target].samplesBuffer);
        return image;
    }

    Bitmap ReadTexture(uint32_t texture) override {
        const TextureLayout& layout = textures.at(texture).layout;
        Bitmap bitmap(layout.width, layout.height);
        ReadFrom(texture, [&] {
            glReadPixels(0, 0, layout.width, layout.height, GL_RGBA, GL_UNSIGNED_BYTE, bitmap.pixels.data());
        });
        return bitmap;
    }

    void CopyToLevel(uint32_t from, uint32_t to, int32_t level, int32_t width, int32_t height) override {
        ReadFrom(from, [&] {
            Bind(to);
            glCopyTexSubImage2D(GL_TEXTURE_2D, level, 0, 0, 0, 0, width, height);
        });
    }

private:
    // Runs the function while the texture can be read. The target stays the same.
    template <class Body>
    void ReadFrom(uint32_t texture, Body body) {
        if (texture == target) Finish();
        GLuint buffer = 0;
        glGenFramebuffers(1, &buffer);
        glBindFramebuffer(GL_READ_FRAMEBUFFER, buffer);
        glFramebufferTexture2D(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
        body();
        glBindFramebuffer(GL_FRAMEBUFFER, BufferOf(target));
        glDeleteFramebuffers(1, &buffer);
    }

    // The buffer that is used to draw into a texture or on the screen.
    GLuint BufferOf(uint32_t texture) { return texture ? textures[texture].samplesBuffer : isKeeping ? keptBuffer : 0; }

    PixelRect TargetArea() const {
        if (!target) return screen;
        const TextureLayout& layout = textures.at(target).layout;
        return {0, 0, layout.width, layout.height};
    }

    void Bind(GLuint texture) {
        glActiveTexture(GL_TEXTURE0);
        glBindTexture(GL_TEXTURE_2D, texture);
    }

    static void MakeBuffers(GLuint texture, GlTexture& made) {
        int32_t width = made.layout.width, height = made.layout.height;
        GLint bound = 0;
        glGetIntegerv(GL_FRAMEBUFFER_BINDING, &bound);
        glGenFramebuffers(1, &made.pictureBuffer);
        glBindFramebuffer(GL_FRAMEBUFFER, made.pictureBuffer);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
        made.samplesBuffer = made.pictureBuffer;
        if (made.HasSamples()) {
            glGenFramebuffers(1, &made.samplesBuffer);
            glBindFramebuffer(GL_FRAMEBUFFER, made.samplesBuffer);
            glGenRenderbuffers(1, &made.samplesColor);
            glBindRenderbuffer(GL_RENDERBUFFER, made.samplesColor);
            glRenderbufferStorageMultisample(GL_RENDERBUFFER, made.layout.samples, GL_RGBA8, width, height);
            glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, made.samplesColor);
            made.bytes += int64_t{4} * made.layout.samples * width * height;
        }
        glGenRenderbuffers(1, &made.samplesDepth);
        glBindRenderbuffer(GL_RENDERBUFFER, made.samplesDepth);
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, made.HasSamples() ? made.layout.samples : 0,
                                         GL_DEPTH24_STENCIL8, width, height);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, made.samplesDepth);
        glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(bound));
        made.bytes += int64_t{4} * made.layout.samples * width * height;
    }

    // Combines the samples of the current target into the picture of its texture.
    void Finish() {
        if (!target || !textures[target].HasSamples()) return;
        const GlTexture& drawn = textures[target];
        int32_t width = drawn.layout.width, height = drawn.layout.height;
        glDisable(GL_SCISSOR_TEST);
        glBindFramebuffer(GL_READ_FRAMEBUFFER, drawn.samplesBuffer);
        glBindFramebuffer(GL_DRAW_FRAMEBUFFER, drawn.pictureBuffer);
        glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
        glBindFramebuffer(GL_FRAMEBUFFER, drawn.samplesBuffer);
    }

    void Use(const DrawState& state) {
        glUseProgram(state.program);
        GlProgram& program = programs[state.program];
        glUniformMatrix4fv(program.Place(state.program, "viewProjection"), 1, GL_FALSE, camera.m);
        int32_t unit = 0;
        for (const ShaderTexture& texture : state.textures) {
            GLint place = program.Place(state.program, texture.name);
            if (place < 0) continue;
            ++unit;
            glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(unit));
            glBindTexture(GL_TEXTURE_2D, texture.texture);
            glUniform1i(place, unit);
        }
        Bind(state.texture);
        for (const ShaderValue& value : state.values) {
            GLint place = program.Place(state.program, value.name);
            if (place < 0) continue;
            const float* v = value.value.data();
            if (value.count == 1) glUniform1f(place, v[0]);
            if (value.count == 2) glUniform2fv(place, 1, v);
            if (value.count == 4) glUniform4fv(place, 1, v);
        }
        SetBlend(state.blend);
        SetStencil(state);
        if (state.depth) {
            glEnable(GL_DEPTH_TEST);
            glDepthFunc(GL_LEQUAL);
        } else {
            glDisable(GL_DEPTH_TEST);
        }
        SetScissor(state.scissor);
    }

    void SetScissor(const Optional<PixelRect>& area) {
        if (!area && !limit) return glDisable(GL_SCISSOR_TEST);
        const PixelRect& a = area ? *area : *limit;
        const PixelRect& b = limit ? *limit : a;
        int32_t left = std::max(a.x, b.x), right = std::min(a.x + a.width, b.x + b.width);
        int32_t bottom = std::max(a.y, b.y), top = std::min(a.y + a.height, b.y + b.height);
        glEnable(GL_SCISSOR_TEST);
        glScissor(left, bottom, std::max(right - left, 0), std::max(top - bottom, 0));
    }

    static void SetBlend(Blend blend) {
        if (blend == Blend::Off) {
            glDisable(GL_BLEND);
            return;
        }
        glEnable(GL_BLEND);
        switch (blend) {
            case Blend::Add: glBlendFunc(GL_ONE, GL_ONE); break;
            case Blend::Multiply: glBlendFunc(GL_DST_COLOR, GL_ONE_MINUS_SRC_ALPHA); break;
            default: glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA); break;
        }
    }

    // Masks can be nested. Each shape raises the stencil level of the pixels that it covers, and its content is only
    // drawn on pixels with that level.
    static void SetStencil(const DrawState& state) {
        if (state.stencil == StencilUse::None) {
            glDisable(GL_STENCIL_TEST);
            glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
            return;
        }
        glEnable(GL_STENCIL_TEST);
        bool draws = state.stencil == StencilUse::Inside;
        auto shown = static_cast<GLboolean>(draws);
        glColorMask(shown, shown, shown, shown);
        glStencilFunc(GL_EQUAL, state.stencilLevel, 255);
        glStencilOp(GL_KEEP, GL_KEEP, draws ? GL_KEEP : state.stencil == StencilUse::Raise ? GL_INCR : GL_DECR);
    }

    PixelRect screen;
    bool isKeeping = false;
    Optional<PixelRect> limit;
    GLuint keptBuffer = 0;
    GLuint keptColor = 0;
    GLuint keptDepth = 0;
    GLuint arrays = 0;
    GLuint vertexBuffer = 0;
    GLuint indexBuffer = 0;
    uint32_t target = 0;
    Matrix camera;
    std::unordered_map<uint32_t, GlTexture> textures;
    std::unordered_map<uint32_t, GlProgram> programs;
};

}  // namespace

std::unique_ptr<ScreenDevice> MakeGlDevice() {
    return std::make_unique<GlDevice>();
}

}  // namespace platform
