namespace Ardo.Engine;

/// <summary>Holds the values of <see cref="Lighting"/>.</summary>
sealed class LightingState : EngineSystem
{
    public LightingRecord Now { get; set; } = new();
}
