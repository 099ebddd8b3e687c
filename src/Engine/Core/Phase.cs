namespace Ardo.Engine;

/// <summary>The phases of a frame, in their order.</summary>
public enum Phase
{
    /// <summary>Window and device input, clocks.</summary>
    Input,

    /// <summary>Actions posted from other threads, due continuations of tasks.</summary>
    Posted,

    /// <summary>Fixed steps on real time, several or none a frame.</summary>
    Fixed,

    /// <summary>Start, then Update of components.</summary>
    Update,

    /// <summary>Touches of the interface.</summary>
    Touch,

    /// <summary>Routines, timers, value tweens, watches, clips.</summary>
    Routines,

    /// <summary>LateStep of components.</summary>
    Late,

    /// <summary>Anchors and pending grids.</summary>
    Layout,

    /// <summary>Drawing.</summary>
    Draw,

    /// <summary>End-of-frame waits, then deferred destruction.</summary>
    End,
}
