in vec2 vUv;
in vec4 vColor;
uniform sampler2D uPicture;
uniform float uCover;
out vec4 color;
void main() { color = texture(uPicture, vUv) * vColor * vec4(1, 1, 1, uCover); }
