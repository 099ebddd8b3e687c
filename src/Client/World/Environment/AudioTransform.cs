namespace Ardo.World;

/// <summary>Keeps its object where the player's character is.</summary>
public sealed class AudioTransform : Component
{
    Node m_Tf = null!;

    protected override void OnCreated() => m_Tf = Node;

    protected override void Update()
    {
        if (UnitManager.Instance?.PC is { } pc) m_Tf.Position = pc.p_Transform.Position;
    }
}
