namespace Ardo.World;

/// <summary>Follows one object over the ground and gives its renderers the light of each place.</summary>
public sealed class LightmapColorBlendProcess(
    LightmapColorBlendProcess.EUpdateCycle m_updateCycleType, Node m_checkSrcTransform, List<Renderer> m_targetRenderers,
    LightmapColorBlander m_blender)
{
    /// <summary>Frames between two looks at the ground.</summary>
    const int REST = 4;

    /// <summary>Seconds from full sun to full shade, so that nobody goes dark in one step.</summary>
    const float CHANGE = 0.25f;

    /// <summary>Metres that breathing may move a head before the ground counts as another.</summary>
    const float STILL = 0.08f;

    Vector3 m_prevCheckSrcPosition;
    (Texture?, float, float)? m_light;
    long m_nNextFrame;
    float? m_fShown, m_fGround;
    Renderer? m_lastShaded;

    /// <summary>When a process looks at the ground.</summary>
    public enum EUpdateCycle
    {
        BEGIN = 0,

        /// <summary>As soon as it has moved.</summary>
        ALWAYS = 1,

        /// <summary>In its turn.</summary>
        ORDER = 2,

        /// <summary>In its turn too, but it isn't expected to move.</summary>
        ONCE = 3,
        END = 4,
    }

    public EUpdateCycle UpdateCycleType => m_updateCycleType;

    public bool IsProcessing => m_updateCycleType != EUpdateCycle.END && m_checkSrcTransform.Live() is not null;

    /// <summary>The cycle of a unit and of what goes along with it; none for what is lit like the ground.</summary>
    public static EUpdateCycle? CycleOf(UnitController unit) =>
        EnvironmentVolumeBasedUnitLightingManager.Moves(unit.p_UnitData.UnitMetaData.UnitType) switch
        {
            true => unit is PCController ? EUpdateCycle.ALWAYS : EUpdateCycle.ORDER,
            false => EUpdateCycle.ONCE,
            null => null,
        };

    /// <summary>The shade that was given so far stays.</summary>
    public void Stop() => m_updateCycleType = EUpdateCycle.END;

    /// <summary>Looks down when the object or the light has changed and somebody sees it; false when it had no need to.</summary>
    internal bool Look()
    {
        Vector3 place = m_checkSrcTransform.Position;
        bool same = m_light == m_blender.Light && Vector3.DistanceSquared(place, m_prevCheckSrcPosition) < STILL * STILL;
        if (same || Clock.Frame < m_nNextFrame || !m_targetRenderers.Exists(static renderer => renderer.Visible)) return false;
        (m_prevCheckSrcPosition, m_light, m_nNextFrame) = (place, m_blender.Light, Clock.Frame + REST);
        // From above the feet, which may stand a little below the ground that is drawn.
        m_fGround = m_blender.GetShadowBelow(place + Vector3.UnitY) ?? m_fGround;
        return true;
    }

    /// <summary>Brings the renderers nearer to the shade that was seen last; what was put on since gets it too.</summary>
    internal void Update()
    {
        if (UpdateCycleType == EUpdateCycle.ALWAYS) Look();
        if (m_fGround is not { } ground || m_targetRenderers is not [.., var last] || (m_fShown == ground && last == m_lastShaded)) return;
        float shown = m_fShown ?? ground, step = Clock.Delta / CHANGE;
        (m_fShown, m_lastShaded) = (shown = Math.Clamp(ground, shown - step, shown + step), last);
        m_targetRenderers.PaintShade(shown);
    }
}
