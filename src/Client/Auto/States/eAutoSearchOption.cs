namespace Ardo.Auto;

/// <summary>Whom the character looks out for while it is about something else.</summary>
public enum eAutoSearchOption
{
    None = 0,

    /// <summary>Foes.</summary>
    Enemy = 3,

    /// <summary>Whoever the run is about: foes are fought, others spoken to or used.</summary>
    Both = 6,
}
