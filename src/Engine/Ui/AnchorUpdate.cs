namespace Ardo.Engine;

/// <summary>When an anchored rectangle looks where its targets are.</summary>
public enum AnchorUpdate
{
    /// <summary>Whenever they moved or changed their size.</summary>
    Always,

    /// <summary>At each activation.</summary>
    OnEnable,

    /// <summary>Once.</summary>
    OnStart,
}
