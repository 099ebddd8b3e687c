/*
 * Builds a character model below its own node, dresses it and returns it to the pool when it is
 * replaced or the view goes. Initialize comes first, as it fetches the UnitRender that Set and
 * ReleaseModel use. Set then releases the old model, loads the new one, applies colours and
 * equipment, and finally refreshes either the projected shadow or the mirror image. The other
 * methods work on the current model through p_objModel and do nothing to it when there is none.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using character_meta;
using item_meta;

namespace Ardo.World;

/// <summary>Shows a character with his equipment and colours in a window or on a stage.</summary>
public sealed partial class PlayerView : Component
{
    public const string ANIM_IDLE = "standing_idle01", ANIM_CHAIR = "chair01";

    /// <summary>
    /// Set by GetPlayerView from the window around the view; null if that window has no mirror.
    /// </summary>
    public UIModelViewMirrior? m_mirrior;

    readonly Color m_modelAmbient = new(0.8627f, 0.8627f, 0.8627f, 1);
    /// <summary>
    /// Filled by SaveAnimWrapMode and emptied by LoadAnimWrapMode, with clip names as keys.
    /// </summary>
    readonly Dictionary<string, WrapMode> m_dicWrapMode = [];

    /// <summary>
    /// Sits on the view's own node, not on the model, so it outlasts each change of model.
    /// </summary>
    UnitRender? m_UnitRender;
    /// <summary>
    /// Read it through p_objModel, which also gives null for a model that has been destroyed.
    /// </summary>
    Node? m_objModel;
    sex_e m_eSex;
    Color m_colorHair = Color.Black, m_colorEye = Color.Black, m_colorSkin = Color.Black;

    /// <summary>The model that is shown now; null for none.</summary>
    public Node? p_objModel => m_objModel.Live();

    public void Initialize()
    {
        m_UnitRender = Node.GetOrAddComponent<UnitRender>();
        Node.GetOrAddComponent<ProjectionShadowRender>();
    }

    public void Set(Param param)
    {
        Node.Active = true;
        // Comes before the lookup, so an unknown character id leaves the view empty instead of
        // showing the previous character.
        ReleaseModel();
        if (MetaTable.Instance.Get<character_data>(param.nCharacterMetaId) is { } row)
        {
            LoadModel(row.JobType, row.Sex);
            m_eSex = row.Sex;
        }
        (m_colorHair, m_colorEye, m_colorSkin) = (param.hairColor, param.eyeColor, param.skinColor);
        if (p_objModel is not { } model) return;
        // Dress reads the colour and sex fields, so they must be set before this call.
        Dress(model.GetOrAddComponent<UnitParts>(), param);
        SetGlobalAmbient();
        // In the lobby the character gets a projected shadow, and the mirror is left alone; other
        // scenes refresh the mirror, if there is one.
        if (SceneManager.Instance?.GetSceneType() == eSCENE_TYPE.Lobby) ApplyProjectionShadow();
        else m_mirrior?.Refresh(UIModelViewMirrior.RefreshType.CHARACTER, param.bLayerSet);
    }

    /// <summary>Shows the player's own character with his current appearance.</summary>
    public void SetMy(bool bViewSystemCostume, bool LayerSet)
    {
        if (UnitManager.Instance?.PC is not { p_UnitParts: { } parts, p_UnitData: { CharacterMetaData: { } row } data }) return;
        Set(new(
            row.Meta_id, parts.HairColor, parts.EyeColor, parts.SkinColor, data.EquipItemInfoList2, data.m_EquipCostume,
            Name: "", bViewChair: false, LayerSet, bViewSystemCostume));
    }

    public void Release() => ReleaseModel();

    public void ReleaseModel()
    {
        // Makes a repeated call harmless, for instance when the view is destroyed after Release.
        if (p_objModel is not { } model) return;
        m_objModel = null;
        m_UnitRender?.Release();
        // The parts must be released before the model goes to the pool, or its next user would get
        // it with this character's equipment still registered.
        model.Get<UnitParts>()?.Release();
        RuntimeObjectManager.Instance?.Remove(eOBJECT_TYPE.ViewCharacter, model, bPool: true);
        Node.Get<ProjectionShadowRender>()?.Release();
        // The mirror belongs to the window and may already be gone when the view is destroyed,
        // hence the check with Live.
        m_mirrior.Live()?.Refresh(UIModelViewMirrior.RefreshType.CHARACTER, LayerSet: true);
    }

    public void ApplyProjectionShadow() => Node.Get<ProjectionShadowRender>()?.Apply();

    /// <summary>Hides the mirror image, for screens on which the character stands on the ground.</summary>
    public void HideMirrorAndShowProjectionShadow() => m_mirrior?.MirriorEnable = false;

    /// <summary>
    /// With bInQueue the clip waits for its turn; otherwise it starts at once.
    /// </summary>
    public void PlayAnim(string strAnim, bool bInQueue)
    {
        if (p_objModel?.Get<ClipPlayer>() is not { } player) return;
        if (bInQueue) player.PlayQueued(strAnim);
        else player.Play(strAnim);
    }

    public void SetGlobalAmbient() => m_UnitRender?.SetGlobalAmbient(m_modelAmbient);

    /// <summary>Saves the wrap mode of each clip, before other code plays clips on the model.</summary>
    public void SaveAnimWrapMode()
    {
        // Drops modes left from an earlier save, which could belong to another model with clips of
        // the same names.
        m_dicWrapMode.Clear();
        foreach (ClipState state in p_objModel?.Get<ClipPlayer>()?.States ?? []) m_dicWrapMode[state.Name] = state.Wrap;
    }

    public void LoadAnimWrapMode()
    {
        // Clips that were added after the save have no entry and keep their present mode. As the
        // entries are cleared afterwards, a second call changes nothing.
        foreach (ClipState state in p_objModel?.Get<ClipPlayer>()?.States ?? [])
            if (m_dicWrapMode.TryGetValue(state.Name, out WrapMode wrap)) state.Wrap = wrap;
        m_dicWrapMode.Clear();
    }

    protected override void OnDestroyed() => ReleaseModel();

    void Dress(UnitParts parts, in Param param)
    {
        parts.SetHairColor(m_colorHair);
        parts.SetEyeColor(m_colorEye);
        parts.SetSkinColor(m_colorSkin);
        Appearance.OnSetParts(
            parts, param.equipList, param.equipCostume, m_eSex, param.nCharacterMetaId, param.bUseSystemCostume, param.bViewChair);
        // The chair pose needs both the request and a costume chair that exists in the item table.
        // Otherwise the idle clip started by LoadModel goes on.
        bool hasChair = MetaTable.Instance.Get<item_data>(param.equipCostume.m_equip_chair) is not null;
        if (param.bViewChair && hasChair) PlayAnim(ANIM_CHAIR, bInQueue: false);
    }

    void LoadModel(JobType_e eJobType, sex_e eSex)
    {
        string path = GameDataFunc.GetClassModelPathInLobby(eJobType, eSex);
        Node? model = RuntimeObjectManager.Instance?.New<Node>(path, Vector3.Zero, Quaternion.Identity, eOBJECT_TYPE.ViewCharacter);
        foreach (Node child in Node.Children) child.SetLayer(Node.Layer);
        // m_objModel is still null here because Set has released the old model, so Set stops
        // before dressing anything.
        if (model is null)
        {
            Debug.Log("There is no figure: ", path);
            return;
        }
        // A model from the pool can carry the placement of its last use, so its local transform is
        // reset below the new parent.
        model.SetParent(Node, keepWorld: false);
        (model.LocalPosition, model.LocalRotation, model.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        // Must precede PlayAnim, which finds the model through this field.
        m_objModel = model;
        model.GetOrAddComponent<UnitParts>().Initialize();
        PlayAnim(ANIM_IDLE, bInQueue: false);
    }
}
