namespace Ardo.Auto;

/// <summary>Which units the character looks for while it works on an objective.</summary>
public enum eAutoSearchOption
{
    None = 0,

    /// <summary>Enemies only.</summary>
    Enemy = 3,

    /// <summary>The task's target units: monsters are attacked, NPCs and gimmicks are interacted with.</summary>
    Both = 6,
}
