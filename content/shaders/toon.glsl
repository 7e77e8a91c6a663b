#pragma passes 3
#pragma depth
// Solid figures in the manner of their drawings: light and shade without anything between, and a bright rim where the
// sky shines past them. uv1 is the normal as the camera sees it. The second pass is the line around them. The third one
// only says how far away they are: drawn first, it keeps those through whom one looks from showing what is inside.
uniform vec4 _Outline_Color;
// 1 for a line that is lit like the figure, 0 for one that keeps its color.
uniform float _Is_LightColor_Outline;
// What the picture leaves clear isn't there: 1 from half clear on, 2 where it is quite clear, 0 has it all.
uniform float _ClippingMode;
// Shares of the picture: so faces blink.
uniform vec2 _MainTex_Offset;
// 0 for what nobody looks through, down to -1.
uniform float _Tweak_transparency;

#ifdef DEEP_SHADE
// A third tone, where the shade is deepest.
uniform vec4 _DeepShade_Color;
#endif
#ifdef SHADING_GRADE
// Light comes sooner where it is bright, and later where it is dark.
uniform sampler2D _ShadingGradeMap;
#endif

vec4 Paint() {
    float opacity = 1.0 + _Tweak_transparency;
    vec4 paint = color;
#ifdef TEXTURE
    paint *= texture(_MainTex, uv + _MainTex_Offset);
#endif
    if (_ClippingMode > 0.0 && paint.a < (_ClippingMode < 2.0 ? 0.5 : 0.01) * color.a) discard;
#if PASS == 2
    return vec4(0.0);
#elif PASS == 1
    vec3 light = mix(vec3(color.a), color.rgb, _Is_LightColor_Outline);
    return vec4(_Outline_Color.rgb * light, color.a) * opacity;
#else
    vec3 normal = vec3(uv1, sqrt(max(1.0 - dot(uv1, uv1), 0.0)));
    float facing = dot(normal, vec3(-0.45, 0.35, 0.82)) - 0.18;
#ifdef SHADING_GRADE
    facing += texture(_ShadingGradeMap, uv + _MainTex_Offset).r - 0.5;
#endif
    float light = smoothstep(0.0, 0.08, facing);
    float rim = smoothstep(0.78, 0.84, length(uv1)) * smoothstep(0.3, 0.5, uv1.y);
    vec3 lit = paint.rgb * mix(vec3(0.7, 0.67, 0.84), vec3(1.0), light);
#ifdef DEEP_SHADE
    lit = mix(lit, paint.rgb * _DeepShade_Color.rgb, smoothstep(0.0, 0.08, -0.3 - facing) * _DeepShade_Color.a);
#endif
    return vec4(mix(lit, vec3(paint.a), 0.28 * rim * light), paint.a) * opacity;
#endif
}
