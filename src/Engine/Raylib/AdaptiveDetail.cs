namespace Ardo.Engine;

/// <summary>Without a graphics card: shows as much detail as the frame rate allows.</summary>
sealed class AdaptiveDetail
{
    /// <summary>Shares of a frame's time: below the first there is room for more, above the second it is too much.</summary>
    const double Easy = .6;
    const double Hard = .85;

    /// <summary>A single stall of the machine tells nothing about the picture.</summary>
    const double Longest = 2;
    const float MostDetail = .3f;
    const float LeastDetail = 1.6f;

    /// <summary>As a share of the time between two frames.</summary>
    double m_usual;

    /// <summary>Learns how long a frame took without waiting.</summary>
    public void Follow(double seconds)
    {
        m_usual += (Math.Min(seconds * Clock.FrameRate, Longest) - m_usual) * .15;
        var renderScene = App.System<RenderScene>();
        if (m_usual < Easy)
            renderScene.LodScale = MathF.Max(renderScene.LodScale * .99f, MostDetail);
        else if (m_usual > Hard)
            renderScene.LodScale = MathF.Min(renderScene.LodScale * 1.08f, LeastDetail);
    }
}
