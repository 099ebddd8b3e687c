namespace Ardo.Engine;

/// <summary>The light of the present run.</summary>
sealed class LightingState : EngineSystem
{
    public LightingRecord Now { get; set; } = new();
}
