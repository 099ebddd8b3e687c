namespace Ardo.World;

/// <summary>Darkens an object's renderers by the ground below it, while the object moves.</summary>
public sealed class LightmapColorBlendProcess(
    LightmapColorBlendProcess.EUpdateCycle m_updateCycleType, Node m_checkSrcTransform, List<Renderer> m_targetRenderers,
    LightmapColorBlander m_blender)
{
    /// <summary>Minimum number of frames between two checks of the ground.</summary>
    const int REST = 4;

    /// <summary>Seconds for the change from full sun to full shade.</summary>
    const float CHANGE = 0.25f;

    /// <summary>Movements of less than this many metres, such as breathing, don't cause a new check of the ground.</summary>
    const float STILL = 0.08f;

    Vector3 m_prevCheckSrcPosition;
    (Texture?, float, float)? m_light;
    long m_nNextFrame;
    float? m_fShown, m_fGround;
    Renderer? m_lastShaded;

    /// <summary>When a process checks the ground.</summary>
    public enum EUpdateCycle
    {
        BEGIN = 0,

        /// <summary>As soon as the object has moved.</summary>
        ALWAYS = 1,

        /// <summary>When the process is next in the queue.</summary>
        ORDER = 2,

        /// <summary>When the process is next in the queue; for objects that aren't expected to move.</summary>
        ONCE = 3,
        END = 4,
    }

    public EUpdateCycle UpdateCycleType => m_updateCycleType;

    public bool IsProcessing => m_updateCycleType != EUpdateCycle.END && m_checkSrcTransform.Live() is not null;

    /// <summary>Returns the cycle for a unit and for models that accompany it; null for units that are lit like the ground.</summary>
    public static EUpdateCycle? CycleOf(UnitController unit) =>
        EnvironmentVolumeBasedUnitLightingManager.Moves(unit.p_UnitData.UnitMetaData.UnitType) switch
        {
            true => unit is PCController ? EUpdateCycle.ALWAYS : EUpdateCycle.ORDER,
            false => EUpdateCycle.ONCE,
            null => null,
        };

    /// <summary>Stops the process. The renderers keep their last brightness.</summary>
    public void Stop() => m_updateCycleType = EUpdateCycle.END;

    /// <summary>Checks the ground if the object or the light has changed and the object is visible. Returns whether the ground was checked.</summary>
    internal bool Look()
    {
        Vector3 place = m_checkSrcTransform.Position;
        bool same = m_light == m_blender.Light && Vector3.DistanceSquared(place, m_prevCheckSrcPosition) < STILL * STILL;
        if (same || Clock.Frame < m_nNextFrame || !m_targetRenderers.Exists(static renderer => renderer.Visible)) return false;
        (m_prevCheckSrcPosition, m_light, m_nNextFrame) = (place, m_blender.Light, Clock.Frame + REST);
        // The ray starts above the feet, which may be slightly below the visible ground.
        m_fGround = m_blender.GetShadowBelow(place + Vector3.UnitY) ?? m_fGround;
        return true;
    }

    /// <summary>
    /// Moves the renderers' brightness a step closer to that of the ground. Renderers that have been added since the last call get the same brightness.
    /// </summary>
    internal void Update()
    {
        if (UpdateCycleType == EUpdateCycle.ALWAYS) Look();
        if (m_fGround is not { } ground || m_targetRenderers is not [.., var last] || (m_fShown == ground && last == m_lastShaded)) return;
        float shown = m_fShown ?? ground, step = Clock.Delta / CHANGE;
        (m_fShown, m_lastShaded) = (shown = Math.Clamp(ground, shown - step, shown + step), last);
        m_targetRenderers.PaintShade(shown);
    }
}
