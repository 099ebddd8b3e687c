/*
 * Runs the page on which the player picks a character, with its slots, buttons, model and pet. A
 * click on a slot reaches OnSelected, which opens the creation page for an empty slot or goes
 * through ChangeCharcter to ShowCharacter. ShowCharacter and ShowNobody set m_lSelectedDbId and
 * everything displayed for it; RefreshSlot has to run after them, because it marks the slot with
 * that id. The manager keeps a selection of its own, and OnRefresh adopts it when the two differ.
 * Model and pet stand on the stage outside the page, so the page hides and destroys them itself.
 */
using Ardo.Assets;
using Ardo.Auto;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using item_meta;

namespace Ardo.Lobby;

/// <summary>The lobby page for selecting a character. The selected one is shown on the stage.</summary>
public sealed partial class LobbyUI_Select : ILobbyPage
{
    const int LEAVES = 3018, LEVELS_TOGETHER = 71032;

    const string PET_IDLE = "idle01";

    public Node m_transPet = null!, m_objInfoRoot = null!;
    public Label m_lbLevel = null!, m_lbName = null!, m_lbHP = null!, m_lbPower = null!, m_lbPosition = null!, m_lbExpRate = null!;
    public Sprite m_spJob = null!;
    public Bar m_pbHP = null!, m_pbExp = null!;
    public Button m_BtnStart = null!, m_BtnDelete = null!, m_BtnDeleteCancel = null!;
    public Grid m_Grid = null!;
    public LobbyUI_SelectSlot m_slotSample = null!;
    public Node? m_objBtnStartEffect;
    public PlayerView.PlayerViewBox m_playerViewBox = new();
    public Label m_lbSumCharLevel = null!;
    public List<UnionSkillSlot> m_skillSlots = [];

    readonly List<LobbyUI_SelectSlot> m_listSlots = [];
    /// <summary>
    /// Id of the character on display, 0 for nobody. ChangeCharcter compares with it to avoid
    /// building the same model again.
    /// </summary>
    long m_lSelectedDbId;
    PlayerView? m_PlayerView;
    Node? m_objPet;

    static LobbyManager Manager => LobbyManager.Instance!;

    static Data.Account MyAccount => DataManager.Instance.Access<Data.Account>();

    public override ePAGE PageType => ePAGE.Select;

    public override void Initialize()
    {
        // The sample serves as a template and stays hidden. Its copies start hidden too and are
        // activated one by one.
        m_slotSample.Node.Active = false;
        // Locked places get a slot as well; RefreshSlot decides later what each one shows.
        for (int i = 0; i < GetMaxSlot(); i++)
        {
            LobbyUI_SelectSlot slot = m_slotSample.Node.Copy(m_Grid.Node).Get<LobbyUI_SelectSlot>()!;
            slot.Node.Active = true;
            slot.Initialize(OnSelected, OnCheckStart);
            m_listSlots.Add(slot);
        }
        m_Grid.Reposition();
        m_PlayerView = PlayerView.GetPlayerView(m_PlayerView, m_playerViewBox.objPlayerViewParent, m_playerViewBox.spinWithMouse);
    }

    public override void Release()
    {
        m_PlayerView.Live()?.Node.Destroy();
        m_PlayerView = null;
        // The pet is a child of m_transPet, so it is removed before that node is destroyed.
        ReleasePet();
        // PutOnStage has moved this node and the parent of the player view out of the page, so
        // they have to be destroyed separately.
        m_transPet.Live()?.Destroy();
        m_playerViewBox.objPlayerViewParent.Live()?.Destroy();
    }

    /// <summary>
    /// Leaving this page backwards means logging out and going to the login scene, while Back asks
    /// whether to quit the program.
    /// </summary>
    public override void Return()
    {
        base.Return();
        NetworkManager.Instance?.cq_auth_logout(eSceneTrasition.Login);
    }

    public override void MoveOtherScene() => OnSetBtnStartEffectObj(false);

    public override void Back() => PatchMsgBoxUI.Show(
        LocalizeText.SystemTranslation(0), LocalizeText.SystemTranslation(1), App.Quit,
        () => UIManager.Instance?.Close(eUI_TYPE.MsgBox_Patch, bImmediate: true, bDestroy: false));

    public static int GetMaxSlot() => ConfigManager.Instance.config.character_slot_max_count;

    public void OnSetBtnStartEffectObj(bool bEnable) => m_objBtnStartEffect?.Active = bEnable;

    /// <summary>
    /// The model stands on the stage and doesn't follow the page's own visibility, so it is
    /// switched here and in OnDisabled.
    /// </summary>
    protected override void OnEnabled() => m_PlayerView.Live()?.Node.Active = true;

    protected override void OnDisabled() => m_PlayerView.Live()?.Node.Active = false;

    protected override void OnOpen()
    {
        ardo_msg_lobby.LobbyCharacterInfo? info = Manager.GetCharacterInfo();
        if (info is null) ShowNobody();
        else ShowCharacter(info);
        RefreshSlot();
        // Comes after the character and the slots are set, because it may select another character
        // and then start the game with it.
        if (UIHide.CheckAutoLogin) StartWithoutInput();
        Manager.OnBGM(ConfigData.SOUND_LOGIN_BGM);
    }

    protected override void OnRefresh()
    {
        // The manager's selection can change without a click on this page, so it is compared first
        // and the slots are drawn afterwards.
        if (Manager.GetSelectDbID() != m_lSelectedDbId) ChangeCharcter(Manager.GetSelectDbID());
        RefreshSlot();
        CameraHandler.Instance?.SetEnableCamera(false);
    }

    void RefreshSlot()
    {
        // Places are locked from the end. With 6 slots and 2 locked, open is 4: indexes 0 to 3
        // show a character or are empty, 4 and 5 are locked.
        int open = GetMaxSlot() - Manager.GetLockSlotCount();
        for (int i = 0; i < m_listSlots.Count; i++)
        {
            if (i >= open) m_listSlots[i].SetLock();
            else if (Manager.GetCharacterInfo(i) is { } info)
            {
                m_listSlots[i].Set(info);
                // The slot of a character whose deletion is due is shown as empty, so it can't be selected.
                if (!LobbyUI_SelectSlot.IsDeletedCharacter(info)) m_listSlots[i].SetSelect(info.Db_id == m_lSelectedDbId);
            }
            else m_listSlots[i].SetEmpty();
        }
        SetButtons(Manager.GetCharcterInfo(m_lSelectedDbId));
    }

    /// <summary>
    /// While a deletion is pending, the start button stays visible with a reason for being
    /// disabled, and the cancel button takes the place of the delete button.
    /// </summary>
    void SetButtons(ardo_msg_lobby.LobbyCharacterInfo? info)
    {
        bool leaves = info is not null && LobbyManager.IsPendingDeletion(info);
        m_BtnStart.Node.Active = info is not null;
        m_BtnStart.DisabledReason = leaves ? LocalizeText.Translation(LEAVES) : "";
        m_BtnDelete.Node.Active = info is not null && !leaves;
        m_BtnDeleteCancel.Node.Active = leaves;
    }

    void OnSelected(long lDbId)
    {
        // Empty slots report the id 0, so a click on one leads to character creation.
        if (lDbId < 1)
        {
            OnMoveCreate();
            return;
        }
        // Set before the test for the same id, so that clicking the selected character again still
        // updates the buttons.
        SetButtons(Manager.GetCharcterInfo(lDbId));
        if (lDbId == m_lSelectedDbId) return;
        ChangeCharcter(lDbId);
        RefreshSlot();
    }

    /// <summary>
    /// An id for which the manager has no character ends in ShowNobody.
    /// </summary>
    void ChangeCharcter(long lDbId)
    {
        if (lDbId == m_lSelectedDbId) return;
        Manager.OnSelectCharacterInfo(lDbId);
        if (Manager.GetCharacterInfo() is { } info) ShowCharacter(info);
        else ShowNobody();
    }

    void ShowNobody()
    {
        m_PlayerView?.Release();
        ReleasePet();
        // Back to 0, so that selecting the same character later isn't taken for no change.
        m_lSelectedDbId = 0;
        m_objInfoRoot.Active = false;
        OnSetBtnStartEffectObj(false);
    }

    void ShowCharacter(ardo_msg_lobby.LobbyCharacterInfo info)
    {
        m_lSelectedDbId = info.Db_id;
        // OnOpen comes here without ChangeCharcter, so the manager is told here too.
        Manager.OnSelectCharacterInfo(info.Db_id);
        SetPlayerView(info);
        SetPet(info.Equip_pet_item_meta_id);
        SetInfo(info);
        OnSetBtnStartEffectObj(true);
        SetUnionSkillInfo(info.Equip_unionskill_infos);
    }

    /// <summary>
    /// Does nothing until Initialize has created the view. Costume and equipment are resolved
    /// first, because the view takes them together with the colours in one parameter.
    /// </summary>
    void SetPlayerView(ardo_msg_lobby.LobbyCharacterInfo character)
    {
        if (m_PlayerView is not { } view || m_playerViewBox.objPlayerViewParent is not { } parent) return;
        UnitData.CostumeEquipInfo costume = UnitData.CostumeEquipInfo.GetCostumeEquipInfo(
            character.Equip_costume, character.Meta_id, character.Equip_items, character.Default_equip_items, bMyCharacter: true);
        view.Set(PlayerView.Param.Of(
            character.Meta_id, character.HairColorIndex, character.EyeColorIndex, character.SkinColorIndex, character.Equip_items, costume,
            "", bViewChair: false, bLayerSet: true, bUseSystemCostume: true));
        (view.Node.LocalScale, view.Node.LocalPosition) = (Vector3.One, Vector3.Zero);
        PutOnStage(parent, Manager.ObjPlayerPosition);
    }

    void SetPet(int nPetItemMeta)
    {
        // The old pet goes first, so a character without a pet doesn't keep the one of the
        // character before.
        ReleasePet();
        if (MetaTable.Instance.Get<item_data>(nPetItemMeta) is not { } item) return;
        string path = ConfigData.BundleRootPath + ItemManager.GetResPath(item, ardo_define.sex_e.male);
        // The UI has another scale than the stage, so the parent node is moved to the stage first.
        PutOnStage(m_transPet, Manager.ObjPetPosition);
        m_objPet = RuntimeObjectManager.Instance?.New<Node>(path, m_transPet.Position, m_transPet.Rotation, eOBJECT_TYPE.Model);
        if (m_objPet is not { } pet) return;
        pet.SetParent(m_transPet);
        // The pet takes over the layer of its parent, so that both are drawn by the same cameras.
        pet.SetLayer(m_transPet.Layer);
        pet.Get<ClipPlayer>()?.Play(PET_IDLE);
    }

    /// <summary>
    /// The parent is set first, because the local position and scale refer to it. Zero and one then
    /// put the node exactly on the place at its size.
    /// </summary>
    static void PutOnStage(Node what, Node? place)
    {
        what.SetParent(place, keepWorld: false);
        (what.LocalPosition, what.LocalScale) = (Vector3.Zero, Vector3.One);
    }

    void ReleasePet()
    {
        RuntimeObjectManager.Instance?.Remove(eOBJECT_TYPE.Model, m_objPet, bPool: false);
        m_objPet = null;
    }

    void SetUnionSkillInfo(List<int>? equipList)
    {
        int sum = Manager.GetSumCharacterLevel();
        m_lbSumCharLevel.Text = LocalizeText.Translation(LEVELS_TOGETHER, sum);
        // Slots without an entry get 0: with the list [7] and three slots the values are 7, 0 and
        // 0. A null list gives 0 for each slot.
        for (int i = 0; i < m_skillSlots.Count; i++) m_skillSlots[i].Set(equipList?.ElementAtOrDefault(i) ?? 0, sum);
    }

    void OnMoveCreate()
    {
        // Compares the number of characters with all places. With 6 places, 5 characters still
        // lead to the creation page, while 6 bring up the message.
        if (Manager.GetCharacterInfoCount() < GetMaxSlot())
        {
            Manager.ChangeState(LobbyManager.eSTATE.Create, bUseFade: true);
            OnSetBtnStartEffectObj(false);
        }
        else MessageSender.Instance.LobbyPopMessage(LocalizeText.SystemTranslation(30));
    }
}
