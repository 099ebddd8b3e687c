/*
 * Drives its node's position, direction and field of view from the current shot. Play selects a
 * shot and restarts the time, Update advances it, and both apply it through Look. Once the time is
 * up, the camera rests at the end of the movement.
 */
namespace Ardo.Content;

/// <summary>The camera of the mini game "funkyfunky". It plays named shots, each of which may include a movement.</summary>
public sealed class FunkyFunkyCameraShots : Component
{
    public List<Shot> m_listShots = [];

    Shot? m_shot;
    float m_fTime;

    public void Play(string? name)
    {
        // An unknown name leaves the current shot running.
        if (m_listShots.Find(shot => shot.Name == name) is not { } shot) return;
        (m_shot, m_fTime) = (shot, 0);
        Look();
    }

    protected override void Update()
    {
        m_fTime += Clock.Delta;
        Look();
    }

    void Look()
    {
        if (m_shot is not { } shot) return;
        // After 1.5 of 3 seconds the share is 0.5; the clamp holds it at 1 afterwards.
        float way = SpaceMath.SmoothStep(Math.Clamp(m_fTime / shot.Time, 0, 1));
        Node.Position = Vector3.Lerp(shot.At, shot.To ?? shot.At, way);
        // Look is a point, not a direction, so the position must be set first.
        Node.Forward = Vector3.Lerp(shot.Look, shot.ToLook ?? shot.Look, way) - Node.Position;
        Node.Get<Camera>()?.FieldOfView = shot.Lens;
    }

    public sealed class Shot
    {
        public string Name { get; set; } = "";
        public Vector3 At { get; set; }
        public Vector3 Look { get; set; }
        /// <summary>
        /// Without a value the camera stays at At, though its view may still move to ToLook.
        /// </summary>
        public Vector3? To { get; set; }
        public Vector3? ToLook { get; set; }
        public float Lens { get; set; } = 42;

        /// <summary>Duration of the movement in seconds.</summary>
        public float Time { get; set; } = 3;
    }
}
