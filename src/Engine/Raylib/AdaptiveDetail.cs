namespace Ardo.Engine;

/// <summary>Adapts the level of detail to the frame rate on machines without a graphics card.</summary>
sealed class AdaptiveDetail
{
    /// <summary>
    /// Detail is increased if a frame's work takes less than the share Easy of the frame's time, and reduced if it takes more than the share Hard.
    /// </summary>
    const double Easy = .6;
    const double Hard = .85;

    /// <summary>Limit for a single frame's share, so that one stall of the machine has little effect.</summary>
    const double Longest = 2;
    const float MostDetail = .3f;
    const float LeastDetail = 1.6f;

    /// <summary>Moving average of the frames' working time, as a share of the time between two frames.</summary>
    double m_usual;

    /// <summary>Adapts the detail to the working time of the last frame, in seconds.</summary>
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
