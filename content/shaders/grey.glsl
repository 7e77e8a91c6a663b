// The picture without its colors. _Strength 0 leaves it as it is, 1 takes them all.
uniform float _Strength;

vec4 Paint() {
    vec4 full = color;
#ifdef TEXTURE
    full *= texture(_MainTex, uv);
#endif
    float grey = dot(full.rgb, vec3(0.299, 0.587, 0.114));
    return vec4(mix(full.rgb, vec3(grey), _Strength), full.a);
}
