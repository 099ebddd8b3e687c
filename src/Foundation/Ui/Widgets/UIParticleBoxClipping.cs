/*
 * Passes the touch area's rectangle to the particles' material as two world-space corners. This
 * happens once at the start, so SetClippingBound must be called again after the area moves or
 * changes size.
 */
namespace Ardo.Ui;

/// <summary>Clips particles to the rectangle of a touch area.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class UIParticleBoxClipping : Component
{
    public ParticleSystem? m_targetParticle;
    public TouchArea? m_clippingBoxCollider;

    public void SetClippingBound(bool editorMode = false)
    {
        if (m_clippingBoxCollider is not { } box || m_targetParticle?.Node.Get<Renderer>() is not { } particles) return;
        Rect area = box.Area;
        box.Enabled = false;
        Vector3 a = box.Node.ToWorld(new(area.X, area.Y, 0)), b = box.Node.ToWorld(new(area.Right, area.Top, 0));
        Material material = editorMode ? particles.SharedMaterial : particles.Material;
        // Compared per axis, because a rotated or mirrored node can swap which corner is larger.
        Set("_ClipSpaceBoxMax", Vector3.Max(a, b));
        Set("_ClipSpaceBoxMin", Vector3.Min(a, b));

        void Set(string property, Vector3 corner)
        {
            if (material.Has(property)) material.Set(property, new Vector4(corner, 0));
        }
    }

    protected override void Start() => SetClippingBound();
}
