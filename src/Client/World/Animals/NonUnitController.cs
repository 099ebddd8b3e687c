using Ardo.Assets;
using Ardo.Options;
using unit_meta;

namespace Ardo.World;

/// <summary>Controls a model that accompanies a unit but isn't a unit itself: a vehicle or a pet.</summary>
public abstract class NonUnitController : UnitBase
{
    const long SHADE_OPTION = GraphicsQualityOption.LIGHT_MAP_COLOR_BLEND_TO_UNIT_ENABLE;

    protected string? m_Action_group_name, m_Normal_action_group_name;

    UnitAnimation m_UnitAnimation = null!;
    LightmapColorBlendProcess? m_colorBlendProcess;
    List<Renderer> m_renderers = [];

    public UnitController? p_Owner { get => field.Live(); set; }

    /// <summary>Whether the last animation has ended, or has played once if it is a loop. Also true if the model has no clip for it.</summary>
    public bool IsOver => m_UnitAnimation.CurrentAnimation.Length == 0 || m_UnitAnimation.GetCurAniNormalizedTime() >= 1;

    /// <summary>Initialises the model. The owner is null if the model is only shown in a window.</summary>
    public virtual void Initialize(int metaID, UnitController? owner)
    {
        p_Owner = owner;
        m_UnitAnimation = Node.GetOrAddComponent<UnitAnimation>();
        InitActionData(metaID);
        BeginLight();
    }

    public override void Release()
    {
        RestoreActionEffects();
        GraphicsQualityOption.Instance.UnregistOptionChangedCallback(SHADE_OPTION, OnShadeOptionChanged);
        m_colorBlendProcess?.Stop();
        EnvironmentVolumeBasedUnitLightingManager.Instance.RemoveUnitLightManagement(this);
        (m_colorBlendProcess, p_Owner) = (null, null);
        m_UnitAnimation.Release();
        base.Release();
    }

    /// <summary>Plays the model's first action of this type.</summary>
    public virtual void Play(AniType_e aniType, bool bLoop, float fFade)
    {
        if (m_UnitAnimation.getActionMetaKey(aniType) is not 0 and var action) m_UnitAnimation.Play(action, bLoop, fFade);
        else Debug.LogWarning($"{Node.Name} has no action {aniType}");
    }

    /// <summary>Loads the model's actions. Derived classes set the names of the action groups first.</summary>
    protected virtual void InitActionData(int metaID) => m_UnitAnimation.Initialize(Node, m_Action_group_name, m_Normal_action_group_name);

    protected override void Update() => m_UnitAnimation.updateAction();

    protected override void OnDisabled() => RestoreActionEffects();

    protected bool Has(AniType_e aniType) => m_UnitAnimation.getActionMetaKey(aniType) != 0;

    /// <summary>Replaces the main texture of the model, so that several kinds of animals can share one mesh.</summary>
    protected void SetVariation(string? name)
    {
        if (string.IsNullOrEmpty(name) || Node.GetBelow<Renderer>(inactive: true) is not { } body) return;
        if (RuntimeObjectManager.Instance?.Load<Texture>(ConfigData.BundleRootPath + name) is { } texture) body.Material.Set(UnitRender.MAIN_TEXTURE, texture);
    }

    /// <summary>Lights the model like a unit: by the area in which it stands.</summary>
    void BeginLight()
    {
        if (p_Owner is null) return;
        m_renderers = Node.GetAll<Renderer>(below: true, inactive: true);
        EnvironmentVolumeBasedUnitLightingManager.Instance.AddNewUnitLightManagement(this, m_renderers);
        GraphicsQualityOption.Instance.RegistOptionChangedCallback(SHADE_OPTION, OnShadeOptionChanged, exec: true);
    }

    /// <summary>Makes the model as dark as the ground below it. If the graphics option for this is off, the model is fully lit.</summary>
    void OnShadeOptionChanged(long option)
    {
        m_colorBlendProcess?.Stop();
        m_colorBlendProcess = null;
        if (option == 0) m_renderers.PaintShade(1);
        else if (p_Owner is { } owner && LightmapColorBlendProcess.CycleOf(owner) is { } cycle)
            m_colorBlendProcess = LightmapColorBlander.Instance.RequestLightmapColorBlendStart(cycle, Node, m_renderers);
    }
}
