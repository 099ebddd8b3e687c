namespace Ardo.World;

/// <summary>Keeps its node at the position of the player's character.</summary>
public sealed class AudioTransform : Component
{
    Node m_Tf = null!;

    protected override void OnCreated() => m_Tf = Node;

    protected override void Update()
    {
        if (UnitManager.Instance?.PC is { } pc) m_Tf.Position = pc.p_Transform.Position;
    }
}
