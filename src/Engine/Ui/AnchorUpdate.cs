namespace Ardo.Engine;

/// <summary>When an anchored rectangle is updated.</summary>
public enum AnchorUpdate
{
    /// <summary>Whenever its targets have moved or changed their size.</summary>
    Always,

    /// <summary>Each time that the component is enabled.</summary>
    OnEnable,

    /// <summary>Only once, at the start.</summary>
    OnStart,
}
