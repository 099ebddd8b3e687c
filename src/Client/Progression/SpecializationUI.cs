using ardo_define;

namespace Ardo.Progression;

/// <summary>What the specialisation window opens with.</summary>
public static class SpecializationUI
{
    /// <param name="displayUIType">The menu whose tab is shown.</param>
    public readonly record struct Param(DisplayUIType_e displayUIType);
}
