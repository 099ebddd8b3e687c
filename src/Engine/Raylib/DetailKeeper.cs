namespace Ardo.Engine;

/// <summary>Without a graphics card: shows as much detail as the frame rate allows.</summary>
sealed class DetailKeeper
{
    /// <summary>Frames a second that feel smooth; more detail is worth more than more of them.</summary>
    const int Smooth = 30;

    /// <summary>Shares of a frame's time: below the first there is room for more, above the second it is too much.</summary>
    const double Easy = .6;
    const double Hard = .85;

    /// <summary>A single stall of the machine tells nothing about the picture.</summary>
    const double Longest = 2.0 / Smooth;
    const float MostDetail = .3f;
    const float LeastDetail = 1;

    double _usual;

    /// <summary>Learns how long a frame took without waiting.</summary>
    public void Follow(double seconds)
    {
        _usual += (Math.Min(seconds, Longest) - _usual) * .15;
        double share = _usual * Smooth;
        var stage = App.System<Stage>();
        if (share < Easy)
            stage.DetailScale = MathF.Max(stage.DetailScale * .99f, MostDetail);
        else if (share > Hard)
            stage.DetailScale = MathF.Min(stage.DetailScale * 1.08f, LeastDetail);
    }
}
