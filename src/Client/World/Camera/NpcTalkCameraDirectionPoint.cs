namespace Ardo.World;

/// <summary>A place from which the camera can watch a talk.</summary>
public sealed class NpcTalkCameraDirectionPoint : Component
{
    /// <summary>What must be free around it.</summary>
    public float m_collideRadius = 0.3f;

    readonly int m_scenery = CameraHandler.Scenery;

    /// <summary>Scenery is here, or between here and those who talk.</summary>
    public bool IsCollide
    {
        get
        {
            Vector3 here = Node.Position, way = here - Node.Parent!.Position;
            return Physics.InSphere(here, m_collideRadius, m_scenery).Count > 0
                || Physics.Cast(new(Node.Parent.Position, way), way.Length(), m_scenery, out _);
        }
    }
}
