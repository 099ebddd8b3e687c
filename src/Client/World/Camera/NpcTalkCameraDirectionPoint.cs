namespace Ardo.World;

/// <summary>A place from which the camera can watch a talk.</summary>
public sealed class NpcTalkCameraDirectionPoint : Component
{
    /// <summary>What must be free around it.</summary>
    public float m_collideRadius = 0.3f;

    /// <summary>Also what can be seen through while one plays: a talk looks past stalls and trunks.</summary>
    static readonly int s_scenery = CameraHandler.ViewBlockingLayers | Layers.Mask(MapHandler.strAlphaLayer);

    /// <summary>Scenery is here, or between here and those who talk.</summary>
    public bool IsCollide
    {
        get
        {
            Vector3 here = Node.Position, way = here - Node.Parent!.Position;
            return Physics.InSphere(here, m_collideRadius, s_scenery).Count > 0
                || Physics.Cast(new(Node.Parent.Position, way), way.Length(), s_scenery, out _);
        }
    }
}
