using Ardo.Data;
using Ardo.Guilds;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_define;
using character_meta;
using unit_meta;

namespace Ardo.Social;

/// <summary>Somebody in a list of people, and on the plate beside it what can be done with him.</summary>
public sealed class FriendItemInfo : Row<FriendList.ItemInfo>
{
    const int NO_GUILD = 50416, PART = 21000, WHISPER = 21001, ASK = 21002, ACCEPT = 83005, DECLINE = 51155, TAKE_BACK = 50497,
        PART_TITLE = 83006, PART_FOR_GOOD = 50527, COUPLE_ASKED = 901010593, COUPLE_PARTS = 901010594;

    public Sprite m_sprCharImg = null!, m_sprContact = null!;
    public Sprite? m_sprGuildImg;
    public Label m_lbCharLevel = null!, m_lbCharName = null!, m_lbGuildName = null!, m_lbContact = null!, m_lbPoint = null!;

    /// <summary>No, and yes; in the rows of the list there are none.</summary>
    public Button? m_btn1, m_btn2, m_btnGuild;

    public Label? m_lb_1, m_lb_2, m_lbClass, m_lbAbout;

    Friend.FriendInfo Friend => Data.Friend;

    protected override void Show(FriendList.ItemInfo data)
    {
        unit_data? unit = MetaTable.Instance.Get<unit_data>(Friend.nMetaId);
        m_sprCharImg.SpriteName = Faces.OfUnit(unit);
        m_lbClass?.Text = unit is null ? "" : GameDataFunc.GetMainClassName(unit.JobType);
        m_lbAbout?.Text = MetaTable.Instance.Get<character_data>(unit?.Unit_ex_meta_id ?? 0)?.Meta_note ?? "";
        m_lbCharLevel.Text = $"Lv.{Friend.nCharLevel}";
        m_lbCharName.Text = Label.Escape(Friend.strCharName);
        m_lbPoint.Text = Friend.nCP.ToString("#,##0");
        m_lbContact.Text = TimeManager.GetConnectTimeText(Friend.bContact, Friend.nLastLogOut);
        m_lbContact.Color = Friend.bContact ? ConfigData.UIColor.CAN_APPLY : ConfigData.UIColor.CAN_NOT_APPLY;
        m_sprContact.SpriteName = Friend.bContact ? "map_icon_06" : "map_icon_05";
        bool member = Friend.nGuildDbId > 0;
        m_lbGuildName.Text = member ? Label.Escape(Friend.strGuildName) : LocalizeText.Translation(NO_GUILD);
        m_sprGuildImg?.Active = member;
        if (member && m_sprGuildImg is not null) GuildManager.SetGuildMark(m_sprGuildImg, Friend.nGuildEmblem);
        m_btnGuild?.Active = member && UIManager.Instance?.HasWindow(eUI_TYPE.GuildInfo) == true;
        ShowButtons(data.eFriendType);
    }

    void ShowButtons(FriendUI.eFRIEND_TYPE type)
    {
        (int no, int yes) = type switch
        {
            FriendUI.eFRIEND_TYPE.GameFriend => (PART, WHISPER),
            FriendUI.eFRIEND_TYPE.RecommendFriend => (0, ASK),
            FriendUI.eFRIEND_TYPE.AckFriend => (DECLINE, ACCEPT),
            FriendUI.eFRIEND_TYPE.RequestFriend => (TAKE_BACK, 0),
            _ => (0, 0),
        };
        ShowButton(m_btn1, m_lb_1, no);
        ShowButton(m_btn2, m_lb_2, yes);
        m_btn2?.isEnabled = yes != WHISPER || Friend.bContact;
    }

    static void ShowButton(Button? button, Label? caption, int text)
    {
        button?.Active = text != 0;
        caption?.Text = text == 0 ? "" : LocalizeText.Translation(text);
    }

    [Bound]
    void OnClickCharacter()
    {
        if (Friend.nCharDbId > 0) NetworkManager.Instance?.cq_zone_other_character_info(0, Friend.nCharDbId);
    }

    [Bound]
    void OnClickGuild() => UIManager.Instance?.Open<IWindow, GuildUI.GuildParam>(eUI_TYPE.GuildInfo, new(GuildUI.ePAGE.InfoMain, Friend.nGuildDbId));

    [Bound]
    void OnClickBtn1()
    {
        if (Data.eFriendType == FriendUI.eFRIEND_TYPE.GameFriend) OnClickDelete();
        else CommunityManager.Instance.SendRemoveFriend(Friend.nCharDbId, Data.eFriendType);
    }

    [Bound]
    void OnClickBtn2()
    {
        if (Data.eFriendType == FriendUI.eFRIEND_TYPE.GameFriend) ChatUI.Whisper(Friend.strCharName, 0, Friend.nCharLevel, m_sprCharImg.SpriteName);
        else if (Data.eFriendType == FriendUI.eFRIEND_TYPE.AckFriend) CommunityManager.Instance.SendAcceptFriend(Friend.nCharDbId);
        else CommunityManager.Instance.SendRequestFriend(Friend.nCharDbId, 0, Friend.strCharName);
    }

    /// <summary>Nobody loses his other half by a slip of the finger.</summary>
    void OnClickDelete()
    {
        (long id, FriendUI.eFRIEND_TYPE type) = (Friend.nCharDbId, Data.eFriendType);
        couple_info? couple = UnitManager.Instance?.PC?.p_UnitData.CoupleInfo is { } own && own.Couple_pc_db_id == id ? own : null;
        if (couple?.Couple_state == propose_state.askout)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(COUPLE_ASKED));
            return;
        }
        int question = couple?.Couple_state > propose_state.askout ? COUPLE_PARTS : PART_FOR_GOOD;
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(PART_TITLE), LocalizeText.Translation(question, Label.Escape(Friend.strCharName)), () => CommunityManager.Instance.SendRemoveFriend(id, type));
    }
}
