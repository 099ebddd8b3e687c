namespace Ardo.World;

/// <summary>A position from which the camera can show a dialogue.</summary>
public sealed class NpcTalkCameraDirectionPoint : Component
{
    /// <summary>Radius in metres that must be free of scenery.</summary>
    public float m_collideRadius = 0.3f;

    /// <summary>
    /// The layers of scenery that must not be in the way. They include stalls and trees, which become transparent in normal play, but not in dialogues.
    /// </summary>
    static readonly int s_scenery = CameraHandler.ViewBlockingLayers | Layers.Mask(MapHandler.strAlphaLayer);

    /// <summary>Whether scenery is at this position, or between it and the speakers.</summary>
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
