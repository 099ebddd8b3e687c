/*
 * Draws one slot of a room from a Guest, which TimeSpaceGardenUI_Room builds anew at each redraw.
 * Show decides by three facts what is visible: whether a member is there, whether it is the player
 * himself, and whether the player is the master. The buttons send requests to the server and don't
 * alter the slot. The player's own slot also holds the chat input and the buttons for readiness
 * and, for the master, recruitment.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_chatting;
using ardo_msg_define;
using character_meta;

namespace Ardo.Content;

/// <summary>A slot for a member in a room: the member with role and state, or a free slot that the room's master can fill.</summary>
public sealed class TimeSpaceGardenUI_RoomMemberItem : Row<TimeSpaceGardenUI_RoomMemberItem.Guest>
{
    /// <summary>
    /// TOO_SHORT and STRANGE_LETTER are results of isVaildChat; the other numbers are text ids.
    /// </summary>
    const int NOT_READY = 21940, READY = 21941, SURE = 86190, SEND_AWAY = 86191, CALL_IN = 86185, NOT_SENT = 88642, TOO_SHORT = 2, STRANGE_LETTER = 3;

    static readonly Color s_light = new(1, 0.718f, 0.31f, 1), s_waits = new(0.804f, 0.729f, 0.557f, 1), s_away = new(0.463f, 0.518f, 0.498f, 1);

    public Node m_objInfo = null!, m_objEmptry = null!, m_objLight = null!, m_objMaster = null!, m_objState = null!, m_objInvite = null!, m_lbEmptry = null!;
    public Sprite m_sprFrame = null!, m_sprRole = null!, m_sprRating = null!, m_sprState = null!;
    public TextureWidget m_sprCharacter = null!;
    public Label m_lbName = null!, m_lbCP = null!, m_lbState = null!, m_lbSaid = null!, m_lbAlarm = null!;
    public InputField m_inputChat = null!;
    public Button m_btnInfo = null!, m_btnKick = null!, m_btnReady = null!, m_btnCancel = null!, m_btnAlarm = null!, m_btnRecruit = null!;

    static NetworkManager? Network => NetworkManager.Instance;

    static ardo_msg_define.SystemLanguage Language => LocalizeText.GetLanguage(LocalizeText.ms_Language);

    protected override void Show(Guest place)
    {
        (m_objInfo.Active, m_objEmptry.Active, m_objLight.Active) = (place.Member is not null, place.Member is null, place.Member?.Is_ready == true);
        (m_objInvite.Active, m_lbEmptry.Active) = (place.IsMaster, !place.IsMaster);
        m_sprFrame.SpriteName = place.Member is null ? "card_off" : place.Member.Is_ready ? "card_on" : "card";
        // A free slot needs nothing beyond its frame and the invite part set above.
        if (place.Member is not { } member) return;
        bool own = member.Pc_db_id == DataManager.Instance.Player?.PcDbId;
        if (MetaTable.Instance.Get<character_data>(member.Character_meta_id) is { } row)
            m_sprCharacter.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>("bundle/ui/texture/npc/" + GameDataFunc.GetFullBodyImage(row));
        m_sprCharacter.Color = member.Is_hide ? s_away : Color.White;
        m_sprRole.SpriteName = GameDataFunc.GetRolTypeIcon(member.Role);
        // The rating is padded to two digits, so 7 gives "rank_icon07"; 0 or less gives the icon
        // for no rating.
        m_sprRating.SpriteName = member.Rating > 0 ? $"rank_icon{member.Rating:00}" : "rank_icon_none";
        (m_lbName.Text, m_lbCP.Text) = ($"Lv.{member.Pc_level} {Label.Escape(member.Pc_name ?? "")}", UiFormat.Number(member.Cp));
        m_lbName.Color = own ? s_light : Color.White;
        (m_objMaster.Active, m_btnInfo.Active, m_btnKick.Active) = (member.Is_master, !own, place.IsMaster && !own);
        m_btnRecruit.Active = place.IsMaster && own;
        // Names and chat lines are typed by players, so they are escaped before a label shows
        // them.
        m_lbSaid.Text = Label.Escape(place.Said);
        m_inputChat.Node.Active = own;
        (m_btnReady.Active, m_btnCancel.Active) = (own && !member.Is_ready, own && member.Is_ready);
        // A hidden member shows the call button in place of the ready state.
        m_objState.Active = !own && !member.Is_hide;
        m_sprState.SpriteName = member.Is_ready ? "mark_done" : "mark_time";
        m_lbState.Text = LocalizeText.Translation(member.Is_ready ? READY : NOT_READY);
        m_sprState.Color = m_lbState.Color = member.Is_ready ? s_light : s_waits;
        (m_btnAlarm.Active, m_btnAlarm.isEnabled) = (!own && member.Is_hide, place.Alarm < 1);
        // At 0 the button is enabled and shows its normal text; at 12 it is disabled and shows
        // "12".
        m_lbAlarm.Text = place.Alarm < 1 ? LocalizeText.Translation(CALL_IN) : $"{place.Alarm}";
    }

    /// <summary>
    /// Needs a member in the slot, as do the kick and alarm handlers.
    /// </summary>
    [Bound]
    void OnClickInfo() => Network?.cq_zone_other_character_info(0, Data.Member!.Pc_db_id);

    [Bound]
    void OnClickKick()
    {
        // The id is read before the question opens. The room can be redrawn while the dialog
        // waits, and Data might then hold another member, who would be removed instead.
        long who = Data.Member!.Pc_db_id;
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(SEND_AWAY), LocalizeText.Translation(SURE, Label.Escape(Data.Member.Pc_name ?? "")),
            () => Network?.cq_kick_room(who));
    }

    [Bound]
    void OnClickReady() => Network?.cq_ready_room(true);

    [Bound]
    void OnClickCancel() => Network?.cq_ready_room(false);

    [Bound]
    void OnClickAlarm() => Network?.cq_notify_entrance(Data.Member!.Pc_db_id);

    [Bound]
    void OnClickInvite() => UIManager.Instance?.Open(eUI_TYPE.PartyInvite, new PartyInviteParam(IsTimeSpace: true));

    [Bound]
    void OnClickRecruit() => Recruit();

    [Bound]
    void OnSubmitChat()
    {
        string words = m_inputChat.Value.Trim();
        // Emptied before the check, so a rejected text disappears from the input as well.
        m_inputChat.Value = "";
        int check = UtilStream.isVaildChat(words, 1);
        if (check == STRANGE_LETTER) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOT_SENT));
        // A text that is too short is dropped silently, while one with a strange letter has
        // already caused the notice above. Other texts go through the language filter and are sent
        // to the room's chat.
        if (check is not (TOO_SHORT or STRANGE_LETTER))
            Network?.cq_chatting("", LanguageFilter.Instance.filter(words, isNick: false), ChattingType_e.LobbyRoom, Language, 0, 0, 0, 0);
    }

    /// <summary>
    /// Sends a chat line without text: zone, difficulty, room id and member count describe the room
    /// instead. Nothing is sent if the player has no room.
    /// </summary>
    internal static void Recruit()
    {
        if (RoomManager.Instance.roomInfo is { } room)
            Network?.cq_chatting("", "", ChattingType_e.Recruit, Language, room.Zone_meta_id, room.Difficulty, room.Room_id,
                room.Members?.Count ?? 0);
    }

    /// <param name="IsMaster">Whether the player is the room's master.</param>
    /// <param name="Alarm">Seconds until a member who has hidden the room window can be called back again.</param>
    public readonly record struct Guest(room_member_info? Member, bool IsMaster, string Said, int Alarm);
}
