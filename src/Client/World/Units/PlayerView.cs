using Ardo.Assets;
using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using character_meta;
using item_meta;

namespace Ardo.World;

/// <summary>Shows a character, dressed and coloured, in a window or on a stage.</summary>
public sealed partial class PlayerView : Component
{
    public const string ANIM_IDLE = "standing_idle01", ANIM_CHAIR = "chair01";

    public UIModelViewMirrior? m_mirrior;

    readonly Color m_modelAmbient = new(0.8627f, 0.8627f, 0.8627f, 1);
    readonly Dictionary<string, WrapMode> m_dicWrapMode = [];

    UnitRender? m_UnitRender;
    sex_e m_eSex;
    bool m_bLayerSet;

    /// <summary>The character that is shown now.</summary>
    public Node? p_objModel { get; private set; }

    public void Initialize() => m_UnitRender = Node.GetOrAddComponent<UnitRender>();

    public void Set(Param param)
    {
        Node.Active = true;
        ReleaseModel();
        m_bLayerSet = param.bLayerSet;
        if (MetaTable.Instance.Get<character_data>(param.nCharacterMetaId) is { } row)
        {
            m_eSex = row.Sex;
            LoadModel(row.JobType, row.Sex);
        }
        if (p_objModel is not { } model) return;
        UnitParts parts = model.Get<UnitParts>()!;
        parts.SetHairColor(param.hairColor);
        parts.SetEyeColor(param.eyeColor);
        parts.SetSkinColor(param.skinColor);
        CommonFunc.OnSetParts(parts, param.equipList, param.equipCostume, m_eSex, param.nCharacterMetaId, param.bUseSystemCostume, param.bViewChair);
        if (param.bViewChair && MetaTable.Instance.Get<item_data>(param.equipCostume.m_equip_chair) is not null) PlayAnim(ANIM_CHAIR, bInQueue: false);
        SetGlobalAmbient();
        if (param.bLayerSet) m_mirrior?.Refresh(UIModelViewMirrior.RefreshType.CHARACTER, LayerSet: true);
    }

    public void Release() => ReleaseModel();

    public void ReleaseModel()
    {
        if (p_objModel.Live() is not { } model) return;
        p_objModel = null;
        model.Get<UnitParts>()?.Release();
        m_UnitRender?.Release();
        RuntimeObjectManager.Instance?.Remove(eOBJECT_TYPE.ViewCharacter, model, bPool: true);
        if (m_bLayerSet) m_mirrior?.Refresh(UIModelViewMirrior.RefreshType.CHARACTER, LayerSet: true);
    }

    public void PlayAnim(string strAnim, bool bInQueue)
    {
        if (p_objModel?.Get<ClipPlayer>() is not { } player) return;
        if (bInQueue) player.PlayQueued(strAnim);
        else player.Play(strAnim);
    }

    public void SetGlobalAmbient() => m_UnitRender?.SetGlobalAmbient(m_modelAmbient);

    /// <summary>Remembers how each clip ends, before somebody else plays the model.</summary>
    public void SaveAnimWrapMode()
    {
        m_dicWrapMode.Clear();
        foreach (ClipState state in p_objModel?.Get<ClipPlayer>()?.States ?? []) m_dicWrapMode[state.Name] = state.Wrap;
    }

    public void LoadAnimWrapMode()
    {
        foreach (ClipState state in p_objModel?.Get<ClipPlayer>()?.States ?? [])
            if (m_dicWrapMode.TryGetValue(state.Name, out WrapMode wrap)) state.Wrap = wrap;
        m_dicWrapMode.Clear();
    }

    protected override void OnDestroyed() => ReleaseModel();

    void LoadModel(JobType_e eJobType, sex_e eSex)
    {
        string path = GameDataFunc.GetClassModelPathInLobby(eJobType, eSex);
        Node? model = RuntimeObjectManager.Instance?.New<Node>(path, Vector3.Zero, Quaternion.Identity, eOBJECT_TYPE.ViewCharacter);
        if (model is null)
        {
            Debug.Log("There is no figure: ", path);
            return;
        }
        model.SetParent(Node, keepWorld: false);
        (model.LocalPosition, model.LocalRotation, model.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        p_objModel = model;
        model.GetOrAddComponent<UnitParts>().Initialize();
        PlayAnim(ANIM_IDLE, bInQueue: false);
    }
}
