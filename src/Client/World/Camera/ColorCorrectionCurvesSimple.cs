namespace Ardo.World;

/// <summary>Changes the colours of a camera's picture by a curve for each channel, and its saturation.</summary>
public sealed class ColorCorrectionCurvesSimple : ImageEffect
{
    const int COLUMNS = 256;

    public Curve redChannel = new(), greenChannel = new(), blueChannel = new();

    /// <summary>0 is grey, 1 leaves the colours as they are.</summary>
    public float saturation = 1;

    readonly Material ccMaterial = new("curves");

    /// <summary>The values of the curves, and those from before the last change.</summary>
    readonly Texture rgbChannelTex = new(COLUMNS, 1), prevRgbChannelTex = new(COLUMNS, 1);

    byte[] m_table = new byte[COLUMNS * 4];
    float interpolationDelta, interpolationMaxDelta;

    /// <summary>How far the present curves have replaced the former ones, 0 to 1.</summary>
    public float Ratio => interpolationDelta > 0 ? 1 - (interpolationDelta / interpolationMaxDelta) : 1;

    /// <summary>Applies changed curves at once.</summary>
    public void UpdateTextures() => UpdateParameters(0);

    /// <summary>Applies changed curves gradually, within <paramref name="t"/> seconds.</summary>
    public void UpdateParameters(float t)
    {
        prevRgbChannelTex.Write(0, 0, COLUMNS, 1, m_table);
        m_table = [.. Enumerable.Range(0, COLUMNS).SelectMany(x => (byte[])[Value(redChannel, x), Value(greenChannel, x), Value(blueChannel, x), 255])];
        rgbChannelTex.Write(0, 0, COLUMNS, 1, m_table);
        (interpolationDelta, interpolationMaxDelta) = (t, t);
    }

    public override void Draw(Texture from, RenderTexture? to)
    {
        ccMaterial.Set("_RgbTex", prevRgbChannelTex);
        ccMaterial.Set("_TargetRgbTex", rgbChannelTex);
        ccMaterial.Set("_Saturation", saturation);
        ccMaterial.Set("_Ratio", Ratio);
        Copy(from, to, ccMaterial);
    }

    protected override void Start() => UpdateTextures();

    protected override void Update() => interpolationDelta = Math.Max(0, interpolationDelta - Clock.Delta);

    static byte Value(Curve curve, int x) => (byte)MathF.Round(Math.Clamp(curve.At(x / (COLUMNS - 1f)), 0, 1) * 255);
}
