namespace Ardo.Engine;

/// <summary>The lighting of the current run.</summary>
sealed class LightingState : EngineSystem
{
    public LightingRecord Now { get; set; } = new();
}
