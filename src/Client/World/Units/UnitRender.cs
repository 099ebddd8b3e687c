using item_meta;

namespace Ardo.World;

/// <summary>Knows every renderer that draws a unit, and changes its look through them.</summary>
public sealed partial class UnitRender : UnitComponet
{
    const string LIGHT = UnitLightInfo.AMBIENT;
    const string SHIELD = "mon_shield";

    /// <summary>The renderers of each worn part. Units whose model carries its own have none.</summary>
    readonly Dictionary<EquipType_e, List<Renderer>> m_dicPartsRenderer = [];
    readonly List<Renderer> m_MonsterRenderList = [];

    /// <summary>All that draws the unit now; others keep this very list.</summary>
    public List<Renderer> p_Renderers { get; } = [];

    public Renderer? p_ModelRenderer => m_MonsterRenderList.FirstOrDefault();

    public Renderer? p_ShieldRender => m_MonsterRenderList.ElementAtOrDefault(1);

    public override void Initialize()
    {
        Release();
        base.Initialize();
        InitRenderer();
        BeginLight();
    }

    public override void Release()
    {
        clearBuff();
        m_UnitConditionRenders.clear();
        ResetLook();
        SetMeshVisible(true);
        EndLight();
        p_Renderers.Clear();
        m_dicPartsRenderer.Clear();
        m_MonsterRenderList.Clear();
        base.Release();
    }

    /// <summary>Takes the renderers that the unit's model brings; a shield comes after the bodies.</summary>
    public void InitRenderer()
    {
        if (m_Owner?.p_UnitParts is not { } parts) return;
        foreach (Renderer renderer in parts.p_Transform.GetAll<Renderer>(below: true))
        {
            if (renderer is ParticleRenderer) continue;
            m_MonsterRenderList.Insert(renderer.Node.Name.Contains(SHIELD) ? m_MonsterRenderList.Count : 0, renderer);
        }
        RefreshRenderers(EquipType_e._BEGIN, isRemove: false);
    }

    public void SetPartsRenderer(EquipType_e eEquipType, List<Renderer> renderer)
    {
        m_dicPartsRenderer[eEquipType] = renderer;
        RefreshRenderers(eEquipType, isRemove: false);
    }

    public void RemovePartsRenderer(EquipType_e eEquipType)
    {
        if (!m_dicPartsRenderer.ContainsKey(eEquipType)) return;
        RefreshRenderers(eEquipType, isRemove: true);
        m_dicPartsRenderer.Remove(eEquipType);
    }

    public void RefreshRenderers(EquipType_e eEquipType, bool isRemove)
    {
        List<Renderer>? changed = m_MonsterRenderList.Count > 0 ? m_MonsterRenderList : m_dicPartsRenderer.GetValueOrDefault(eEquipType);
        if (changed is null) return;
        if (isRemove) changed.ForEach(renderer => p_Renderers.Remove(renderer));
        else p_Renderers.AddRange(changed);
        if (m_Owner is not null) UnitManager.Instance?.SetShadow(m_Owner);
    }

    /// <summary>Lets what flows over a part's picture flow.</summary>
    public void OnPartsUVani(bool uvAni, EquipType_e type) => Paint(type, "_FxIntensity", uvAni ? 1f : 0f);

    public void OnUnitColor(Color hair, Color eye, Color skin)
    {
        foreach (EquipType_e type in (EquipType_e[])[EquipType_e.Armour, EquipType_e.Helmet])
        {
            Paint(type, UnitParts.SHADER_HAIR_COLOR, hair);
            Paint(type, UnitParts.SHADER_SKIN_COLOR, skin);
            Paint(type, UnitParts.SHADER_EYES_COLOR, eye);
        }
        Paint(EquipType_e.Shoes, UnitParts.SHADER_SKIN_COLOR, skin);
    }

    /// <summary>The light of the place; the shade on the ground stays as it was.</summary>
    public void SetGlobalAmbient(Color globalAmbient)
    {
        foreach (Renderer renderer in p_Renderers.Where(renderer => renderer.Live()?.SharedMaterial.Has(LIGHT) == true))
        {
            Material material = renderer.Material;
            material.Set(LIGHT, new Vector4(globalAmbient.R, globalAmbient.G, globalAmbient.B, material.Get<Vector4>(LIGHT).W));
        }
    }

    public void SetMeshVisible(bool visible) => p_Renderers.ForEach(renderer => renderer.Live()?.Enabled = visible);

    void Paint<T>(EquipType_e type, string property, T value)
    {
        foreach (Renderer renderer in m_dicPartsRenderer.GetValueOrDefault(type) ?? [])
            if (renderer.Live()?.SharedMaterial.Has(property) == true) renderer.Material.Set(property, value);
    }
}
