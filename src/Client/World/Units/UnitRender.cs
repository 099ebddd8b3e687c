using Ardo.Assets;
using item_meta;

namespace Ardo.World;

/// <summary>Keeps all renderers that draw a unit, and changes its look through them.</summary>
public sealed partial class UnitRender : UnitComponet
{
    public const string MAIN_TEXTURE = "_MainTex";
    const string SHIELD = "mon_shield";

    /// <summary>Renderers per equipped part. Empty for units whose model isn't assembled from parts.</summary>
    readonly Dictionary<EquipType_e, List<Renderer>> m_dicPartsRenderer = [];
    readonly List<Renderer> m_MonsterRenderList = [];

    /// <summary>The model's original texture, restored before the pooled model serves another unit. Null if it wasn't replaced.</summary>
    (Material Material, Texture? Texture)? m_plainTexture;
    bool m_bShadow = true;

    /// <summary>All renderers that draw the unit now. Other classes keep a reference to this list, so it is changed in place.</summary>
    public List<Renderer> p_Renderers { get; } = [];

    /// <summary>Renderers of the equipped weapon.</summary>
    public IEnumerable<SkinnedRenderer> Blades =>
        m_dicPartsRenderer.GetValueOrDefault(EquipType_e.Weapon)?.OfType<SkinnedRenderer>().Where(blade => blade.Live() is not null) ?? [];

    public Renderer? p_ModelRenderer => m_MonsterRenderList.FirstOrDefault();

    public Renderer? p_ShieldRender => m_MonsterRenderList.ElementAtOrDefault(1);

    public override void Initialize()
    {
        Release();
        base.Initialize();
        InitRenderer();
        InitHitSound();
        BeginLight();
        SetAllPartsHitMat(0);
    }

    public override void Release()
    {
        EndLight();
        // Must come before clearBuff: otherwise the end of a freeze would make the unit play its stand-up animation.
        m_UnitConditionRenders.clear();
        clearBuff();
        ResetLook();
        (m_coHitMaterial, m_coHitScale, m_coModelShake) = (null, null, null);
        SetMeshVisible(true);
        p_Renderers.Clear();
        m_dicPartsRenderer.Clear();
        m_MonsterRenderList.Clear();
        base.Release();
    }

    /// <summary>Collects the renderers of the unit's model, bodies first and shields last.</summary>
    public void InitRenderer()
    {
        if (m_Owner?.p_UnitParts is not { } parts) return;
        foreach (Renderer renderer in parts.p_Transform.GetAll<Renderer>(below: true))
        {
            if (renderer is ParticleRenderer) continue;
            m_MonsterRenderList.Insert(renderer.Node.Name.Contains(SHIELD) ? m_MonsterRenderList.Count : 0, renderer);
            // Monsters that share a material are drawn together.
            if (renderer is SkinnedRenderer) renderer.Node.GetOrAddComponent<UnitRenderQueueSort>();
        }
        RefreshRenderers(EquipType_e._BEGIN, isRemove: false);
        SetVariation(m_Owner.p_UnitData.UnitMetaData.Variation_texture);
        ShowShield();
    }

    /// <summary>Shows the model's shield while the unit has shield points left, and hides it otherwise.</summary>
    public void ShowShield()
    {
        foreach (Renderer part in m_MonsterRenderList)
            if (part.Live()?.Node.Name.Contains(SHIELD) == true) part.Enabled = m_Owner?.p_UnitData.Shield > 0;
    }

    public void SetPartsRenderer(EquipType_e eEquipType, List<Renderer> renderer)
    {
        m_dicPartsRenderer[eEquipType] = renderer;
        if (eEquipType == EquipType_e.Weapon) Node.GetOrAddComponent<BladeArc>();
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
        setShadow(m_bShadow);
    }

    /// <summary>Switches the unit's own shadow on or off, also for parts that it equips later.</summary>
    public void setShadow(bool bEnable)
    {
        m_bShadow = bEnable;
        foreach (Renderer renderer in p_Renderers) renderer.CastsShadow = bEnable;
    }

    /// <summary>Switches the animated texture overlay of an equipped part on or off.</summary>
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

    /// <summary>Sets the ambient light; the shade from the lightmap stays as it is.</summary>
    public void SetGlobalAmbient(Color globalAmbient) => p_Renderers.PaintAmbient(globalAmbient);

    public void SetMeshVisible(bool visible)
    {
        foreach (Renderer renderer in p_Renderers) renderer.Live()?.Enabled = visible;
    }

    protected override void OnDestroyed() => EndLight();

    void Paint<T>(EquipType_e type, string property, T value) => m_dicPartsRenderer.GetValueOrDefault(type)?.Paint(property, value);

    void SetVariation(string? name)
    {
        if (string.IsNullOrEmpty(name) || p_ModelRenderer is not { } body) return;
        if (RuntimeObjectManager.Instance?.Load<Texture>(ConfigData.BundleRootPath + name) is not { } texture) return;
        m_plainTexture = (body.Material, body.Material.Get<Texture?>(MAIN_TEXTURE));
        body.Material.Set(MAIN_TEXTURE, texture);
    }

    /// <summary>Undoes dissolving, fading, hit effects and the texture variation, since the pooled model serves another unit next.</summary>
    void ResetLook()
    {
        if (m_plainTexture is var (material, texture)) material.Set(MAIN_TEXTURE, texture);
        m_plainTexture = null;
        Tween.Stop(this, nameof(Dissolve));
        OnDeadMaterial(0, 0);
        OnAlpha(1);
        p_Renderers.PaintShade(1);
        if (m_coHitMaterial is not null) SetAllPartsHitMat(0);
        if (m_coHitScale is not null) m_Owner?.Node.LocalScale = Vector3.One;
        if (m_coModelShake is not null) m_Owner?.p_UnitParts.Live()?.Node.LocalPosition = Vector3.Zero;
    }
}
