using Ardo.Assets;

namespace Ardo.World;

/// <summary>Lights a model by the area in which it stands.</summary>
public sealed class EnvironmentVolumeBasedUnitLightManagement
{
    /// <summary>A unit gets the light of the next area when it is this many metres beyond the border of its last area.</summary>
    const float BORDER = 1;

    /// <summary>The shader property with the texture of the light from a hit, and the texture for materials that have none.</summary>
    const string MAT_RIM = "_MatRim", RIM_TEXTURE = "bundle/unit/pc/common/mat_texture/matcap_cha_rim_hit";

    readonly List<Renderer> m_targetRenderers;
    readonly Node m_targetTransform;
    readonly Component m_unitLightManager;
    readonly bool m_staticObject;

    EnvironmentManager.InfoSet? m_currentEnviInfoSet;
    bool m_processEnd;
    Routine? m_workWaitCotask;
    UnitLightInfoChangeProcess? m_lightInfoChangeProcess;

    /// <summary>
    /// The last renderer when the light was applied. New parts are added at the end of the list, so a different last one means that the light has to be applied
    /// again.
    /// </summary>
    Renderer? m_lastLit;
    int m_nWeatherMetaId;

    public EnvironmentVolumeBasedUnitLightManagement(List<Renderer> renderers, Node transform, Component manager, bool staticObject)
    {
        (m_targetRenderers, m_targetTransform, m_unitLightManager, m_staticObject) = (renderers, transform, manager, staticObject);
        m_workWaitCotask = m_unitLightManager.StartRoutine(coWaitForArea());
    }

    /// <summary>Whether the model never moves and has got its light. After that, only a change of the weather can change the light.</summary>
    public bool ProcessEnd => m_processEnd;

    public void Update()
    {
        if (m_currentEnviInfoSet is not { } area || EnvironmentManager.Instance is not { } environment) return;
        if (m_lightInfoChangeProcess is { IsProcessing: true } change)
        {
            change.Update();
            return;
        }
        m_lightInfoChangeProcess = null;
        if (m_nWeatherMetaId != environment.ShownWeatherMetaId || (!m_staticObject && !Holds(area.rtPos))) Leave(area, environment);
        else if (m_targetRenderers is [.., var last] && last != m_lastLit) SetFirstData();
        m_processEnd = m_staticObject && m_lightInfoChangeProcess is null;
    }

    public void Release()
    {
        m_workWaitCotask?.Stop();
        m_lightInfoChangeProcess?.Release();
        if (m_currentEnviInfoSet is not null) UnitLightInfo.Clear(m_targetRenderers);
        (m_workWaitCotask, m_lightInfoChangeProcess, m_currentEnviInfoSet) = (null, null, null);
    }

    /// <summary>Waits for the map's areas and the unit's model, which may both be loaded later than the unit.</summary>
    IEnumerator coWaitForArea()
    {
        while (m_targetTransform.Live() is not null)
        {
            if (m_targetRenderers.Count > 0 && EnvironmentManager.Instance is { } environment && AreaIn(environment) is { } area)
            {
                m_currentEnviInfoSet = area;
                SetFirstData();
                yield break;
            }
            yield return null;
        }
    }

    void SetFirstData()
    {
        new UnitLightInfo(m_currentEnviInfoSet!.enviInfo, m_targetRenderers).Apply();
        foreach (Renderer part in m_targetRenderers)
            if (part.SharedMaterial is { } skin && skin.Has(MAT_RIM) && skin.Get<Texture?>(MAT_RIM) is null)
                skin.Set(MAT_RIM, RuntimeObjectManager.Instance?.Load<Texture>(RIM_TEXTURE));
        (m_lastLit, m_processEnd) = (m_targetRenderers[^1], m_staticObject);
    }

    /// <summary>Starts the transition to another area's light. Outside of all areas the last light stays.</summary>
    void Leave(EnvironmentManager.InfoSet area, EnvironmentManager environment)
    {
        if (AreaIn(environment) is { } next && next != area)
            m_lightInfoChangeProcess = new(m_targetRenderers, area.enviInfo, next.enviInfo, () => m_currentEnviInfoSet = next);
    }

    EnvironmentManager.InfoSet? AreaIn(EnvironmentManager environment)
    {
        m_nWeatherMetaId = environment.ShownWeatherMetaId;
        return environment.GetInfoSet(m_targetTransform.Position);
    }

    bool Holds(Rect area)
    {
        Vector3 place = m_targetTransform.Position;
        return new Rect(area.X - BORDER, area.Y - BORDER, area.Width + 2 * BORDER, area.Height + 2 * BORDER).Contains(
            new(place.X, place.Z));
    }
}
