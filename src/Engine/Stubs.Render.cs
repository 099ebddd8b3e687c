namespace Ardo.Engine;

public sealed class Bloom { public bool Enabled; public float Threshold, Intensity; public Color Tint; }
public sealed class Grading { public bool Enabled; public Color Tint; public Texture? Lookup; public float Amount; public void Blend(float seconds) { } }
public abstract class ImageEffect : Component { public abstract void Draw(Texture from, RenderTexture? to); }
public sealed class ParticleSystem : Component { public void Play() { } public void Stop() { } public void Restart() { } public Color StartColor { get; set; } public float Duration { get; } public bool Alive { get; } }
public sealed class RadialBlur { public bool Enabled; public float Amount; public Vector2 Center; }
public sealed class BrightnessContrast { public bool Enabled; public float Brightness, Contrast; }
