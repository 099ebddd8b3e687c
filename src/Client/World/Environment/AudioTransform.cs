namespace Ardo.World;

/// <summary>Keeps its object where the player's character is.</summary>
public sealed class AudioTransform : Component
{
    protected override void Update()
    {
        if (UnitManager.Instance?.PC is { } pc) Node.Position = pc.p_Transform.Position;
    }
}
