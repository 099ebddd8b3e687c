namespace Ardo.Engine;

/// <summary>Holds the settings of <see cref="PictureQuality"/>.</summary>
sealed class QualityState : EngineSystem
{
    readonly Dictionary<string, int> m_details = [];

    public Vector2 LargestSize { get; set; }

    public bool HalfSizeTextures { get; set; }

    public bool LowDetailModels { get; set; }

    public bool SharpGround { get; set; } = true;

    public bool RoundShadows { get; set; }

    /// <summary>Increased by each change of a shader's detail level.</summary>
    public int Changes { get; private set; }

    public bool IsPlain(string shader) => m_details.GetValueOrDefault(shader, PictureQuality.FullDetail) < PictureQuality.FullDetail;

    public void SetDetail(string shader, int level)
    {
        m_details[shader] = level;
        Changes++;
    }
}
