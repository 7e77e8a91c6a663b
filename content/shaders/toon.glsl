#pragma passes 2
#pragma depth
// Solid figures in the manner of their drawings: light and shade without anything between, and a bright rim where the
// sky shines past them. uv1 is the normal as the camera sees it. The second pass is the line around them.
uniform vec4 _Outline_Color;
// Shares of the picture: so faces blink.
uniform vec2 _MainTex_Offset;
// Below 0 every other pixel is left out: so nobody sees into a figure through which he looks.
uniform float _Tweak_transparency;

vec4 Paint() {
    if (_Tweak_transparency < 0.0 && mod(floor(gl_FragCoord.x) + floor(gl_FragCoord.y), 2.0) < 1.0) discard;
#if PASS == 1
    return vec4(_Outline_Color.rgb, 1.0) * color.a;
#else
    vec4 paint = color;
#ifdef TEXTURE
    paint *= texture(_MainTex, uv + _MainTex_Offset);
#endif
    vec3 normal = vec3(uv1, sqrt(max(1.0 - dot(uv1, uv1), 0.0)));
    float light = smoothstep(0.0, 0.08, dot(normal, vec3(-0.45, 0.35, 0.82)) - 0.18);
    float rim = smoothstep(0.78, 0.84, length(uv1)) * smoothstep(0.3, 0.5, uv1.y);
    vec3 lit = paint.rgb * mix(vec3(0.7, 0.67, 0.84), vec3(1.0), light);
    return vec4(mix(lit, vec3(paint.a), 0.28 * rim * light), paint.a);
#endif
}
