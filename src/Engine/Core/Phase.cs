namespace Ardo.Engine;

/// <summary>The phases of a frame, in their order.</summary>
public enum Phase
{
    /// <summary>Window and device input, clocks.</summary>
    Input,

    /// <summary>Actions posted from other threads, and continuations of completed tasks.</summary>
    Posted,

    /// <summary>Fixed steps in real time; several, one or none per frame.</summary>
    Fixed,

    /// <summary>Start, then Update of all components.</summary>
    Update,

    /// <summary>Touch and mouse input of the UI.</summary>
    Touch,

    /// <summary>Routines and timers; tweens, animation clips and particles.</summary>
    Routines,

    /// <summary>LateStep of components.</summary>
    Late,

    /// <summary>UI layout: anchors and changed grids.</summary>
    Layout,

    Draw,

    /// <summary>Routines that wait for the end of the frame, then deferred destruction.</summary>
    End,
}
