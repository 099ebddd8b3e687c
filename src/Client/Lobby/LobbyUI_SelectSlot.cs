/*
 * Displays one place in the character list and reports clicks to the page through two callbacks
 * given to Initialize. The page calls Set, SetEmpty or SetLock on each refresh; these choose one
 * of four looks through Show and keep the character id, which is 0 unless the slot is occupied.
 * SetSelect may follow Set to switch an occupied slot between its two looks. A coroutine started
 * by Set keeps the time until deletion up to date.
 */
using Ardo.Data;
using Ardo.Assets;
using Ardo.Ui;
using ardo_define;
using storeproduct_meta;

namespace Ardo.Lobby;

/// <summary>A character slot, which is occupied, free or locked.</summary>
public sealed class LobbyUI_SelectSlot : Component
{
    const int LEAVES_IN = 900977527, NOTICE = 20106, MORE_PLACES = 50028;

    public Label m_lbLevel = null!, m_lbName = null!, m_lbLevel2 = null!, m_lbName2 = null!;
    public Sprite m_JobIcon = null!, m_JobIcon2 = null!;
    public Node m_objOn = null!, m_objOff = null!, m_objEmpty = null!, m_objLock = null!;
    public Button m_btnSelect = null!, m_btnCreate = null!, m_btnLock = null!;
    public EventTrigger m_onEventTrigger = null!;
    public List<Node> m_listObjDelete = [];
    public List<Label> m_listLabelDelete = [];
    public List<Node> m_objReturn = [];
    public List<Node> m_listObjJumping = [];

    /// <summary>
    /// The value 0 marks an empty or locked slot. OnSelect passes it on, and the page takes it as a
    /// wish to create a character.
    /// </summary>
    long m_lCharacterDbId;
    Action<long>? m_onSelected, m_onDoubleClick;

    static Data.Account MyAccount => DataManager.Instance.Access<Data.Account>();

    public void Initialize(Action<long> onSelect, Action<long> onDoubleClick)
    {
        (m_onSelected, m_onDoubleClick) = (onSelect, onDoubleClick);
        m_onEventTrigger.DoubleClicked.Add(OnDoubleClick);
    }

    public void Set(ardo_msg_lobby.LobbyCharacterInfo character)
    {
        // A character whose time has run out may still be in the list, but its place is already
        // shown as empty.
        if (IsDeletedCharacter(character))
        {
            SetEmpty();
            return;
        }
        m_lCharacterDbId = character.Db_id;
        SetName(character.Level, character.Name);
        SetJob(character.JobType);
        // An occupied slot starts with the unselected look; the caller marks the selected one
        // afterwards with SetSelect.
        Show(m_objOff);
        bool returns = MyAccount.LobbyCharData.CheckReturnCharacter(character.Db_id), jumps = MyAccount.IsJumpingCharacter(character.Db_id);
        m_objReturn.ForEach(mark => mark.Active = returns);
        m_listObjJumping.ForEach(mark => mark.Active = jumps);
        // Set runs again on each refresh, so the earlier countdown is stopped before a new one
        // starts. Otherwise several would write to the same labels.
        StopRoutines();
        StartRoutine(SetDeleteCount());
    }

    public void SetEmpty()
    {
        m_lCharacterDbId = 0;
        Show(m_objEmpty);
    }

    public void SetLock()
    {
        m_lCharacterDbId = 0;
        Show(m_objLock);
    }

    /// <summary>
    /// Touches just the two looks of an occupied slot. After SetEmpty or SetLock it would show one
    /// of them on top of the empty or locked look.
    /// </summary>
    public void SetSelect(bool bValue) => (m_objOn.Active, m_objOff.Active) = (bValue, !bValue);

    /// <summary>
    /// The selected and the unselected look have labels of their own, so both are filled. The name
    /// is player input and is escaped.
    /// </summary>
    public void SetName(int nLevel, string strName)
    {
        m_lbLevel.Text = m_lbLevel2.Text = $"Lv. {nLevel}";
        m_lbName.Text = m_lbName2.Text = Label.Escape(strName);
    }

    public void SetJob(JobType_e eType) => m_JobIcon.SpriteName = m_JobIcon2.SpriteName = GameDataFunc.GetClassIconName2InLobby(eType);

    /// <summary>
    /// True for a pending deletion with less than 1 left of its time. Without a LobbyManager the
    /// comparison with null is false, so the character doesn't count as deleted.
    /// </summary>
    public static bool IsDeletedCharacter(ardo_msg_lobby.LobbyCharacterInfo character) =>
        LobbyManager.IsPendingDeletion(character) && LobbyManager.Instance?.GetRemainDeleteTimeFromDbId(character.Db_id) < 1;

    /// <summary>
    /// Activates the given node and hides the other three, so one look replaces another completely.
    /// </summary>
    void Show(Node look)
    {
        foreach (Node each in (Node[])[m_objOn, m_objOff, m_objEmpty, m_objLock]) each.Active = each == look;
        // Only occupied slots use this button, also after SetSelect has changed their look. Empty and locked slots have buttons of their own.
        m_btnSelect.Active = look == m_objOff;
    }

    /// <summary>Shows the remaining time until the character is deleted.</summary>
    IEnumerator SetDeleteCount()
    {
        // The signs go on before the time is known. For a character that isn't being deleted the
        // loop doesn't start, and they go off again in the same step without being seen.
        m_listObjDelete.ForEach(sign => sign.Active = true);
        while (LobbyManager.Instance?.GetStrConverDeleteTimeFromDbId(m_lCharacterDbId) is { Length: > 0 } remaining)
        {
            string text = LocalizeText.Translation(LEAVES_IN, remaining);
            m_listLabelDelete.ForEach(label => label.Text = text);
            // Asks for the time again in each frame, so the signs disappear as soon as the text is
            // empty.
            yield return null;
        }
        m_listObjDelete.ForEach(sign => sign.Active = false);
    }

    [Bound]
    void OnSelect() => m_onSelected?.Invoke(m_lCharacterDbId);

    void OnDoubleClick()
    {
        // A double click on an empty or locked slot is ignored, because there is no character to
        // start with.
        if (m_lCharacterDbId != 0) m_onDoubleClick?.Invoke(m_lCharacterDbId);
    }

    [Bound]
    void OnClickShowPopup()
    {
        // Shows nothing if no product for more places is found; without a manager the lookup uses
        // the id 0.
        if (MetaTable.Instance.Get<storeproduct_data>(LobbyManager.Instance?.GetExpandItemMetaId() ?? 0) is not { } product) return;
        // A picture that can't be loaded leaves the list below empty, and the notice still opens
        // with its text.
        Texture? picture = RuntimeObjectManager.Instance?.Load<Texture>(ConfigData.IMAGE_ITEM_PATH + product.Img_path);
        MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.OneButton, LocalizeText.Translation(NOTICE), LocalizeText.Translation(MORE_PLACES))
        {
            ePopUpType = MsgBoxUI.ePOPUP_TYPE.OneItemSlot,
            texItemImgName = picture is null ? [] : [picture],
        });
    }
}
