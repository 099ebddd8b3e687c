using Ardo.Combat;
using Ardo.Data;
using Ardo.Menus;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Quests;

/// <summary>The panel on the game screen with a tab for quests and one for the party.</summary>
public sealed class GameBoardUI : UIBase2D
{
    const int PARTY = 83104, PARTY_OF = 83105;

    public TabInfo m_tabQuest = null!, m_tabParty = null!;

    /// <summary>Opens the quest journal.</summary>
    public Button m_btnQuest = null!;
    public GameBoardQuest m_boardQuest = null!;

    /// <summary>The party list. It updates itself.</summary>
    public Node m_boardParty = null!;
    public Label m_lbPartyCount = null!;

    readonly MessageSubscriptions m_messages = new();

    eTAB_INFO m_eCurTab;

    /// <summary>Whether the shown quests are those for a player in a party.</summary>
    bool m_isInParty;

    public enum eTAB_INFO
    {
        None,
        Quest,
        Dynamic,
        Party,
    }

    public sealed class TabInfo
    {
        public Toggle btnTab = null!;
    }

    static Data.World World => DataManager.Instance.Access<Data.World>();

    public override eUI_TYPE GetUIType() => eUI_TYPE.GameBoard;

    public override void Initialize() => m_messages
        .On<Message.QuestGameBoardShow>(message => ShowQuest(message.nNewQuestMetaId))
        .On<Message.QuestGameBoardRefresh>(_ => m_boardQuest.Refresh())
        .On<Message.QuestFailGameBoardShow>(message => m_boardQuest.Refresh(message.nQuestMetaId))
        .On<Message.PartyGameBoardShow>(_ => ChangeTab(eTAB_INFO.Party))
        .On<Message.PartyGameBoardCount>(_ => OnPartyChanged());

    public override void Destroy()
    {
        m_messages.Release();
        m_boardQuest.Destroy();
    }

    public override eBACK_TYPE Back() => eBACK_TYPE.SKIP;

    /// <summary>Switches to a tab. In zones without quests the party tab stays open.</summary>
    public void ChangeTab(eTAB_INFO eTab)
    {
        // Until the first zone is known, the quest tab isn't locked.
        bool free = World.ZoneMetaData is null || World.IsFieldOrTown;
        m_eCurTab = free ? eTab : eTAB_INFO.Party;
        m_btnQuest.DisabledReason = m_tabQuest.btnTab.DisabledReason = free ? "" : World.LeaveRunMessage;
        m_tabQuest.btnTab.Set(m_eCurTab == eTAB_INFO.Quest, notify: false);
        m_tabParty.btnTab.Set(m_eCurTab == eTAB_INFO.Party, notify: false);
        (m_boardQuest.Node.Active, m_boardParty.Active) = (m_eCurTab == eTAB_INFO.Quest, m_eCurTab == eTAB_INFO.Party);
        SetPartyCount();
    }

    /// <summary>Returns the lower edge (Y) of the text in the shown list, in the coordinates of another node.</summary>
    public float TextBottomIn(Node space)
    {
        bool quests = m_boardQuest.Node.Active;
        float last = (quests ? m_boardQuest.Node : m_boardParty).GetAll<Label>(below: true).Where(label => label.Text.Length > 0)
            .Select(label => label.In(space).Min.Y).DefaultIfEmpty(float.PositiveInfinity).Min();
        return quests ? Math.Max(last, m_boardQuest.m_scrollView.panel.In(space).Min.Y) : last;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        ChangeTab(eTAB_INFO.Quest);
        m_isInParty = DataManager.Instance.Access<Party>().IsParty;
        m_boardQuest.Refresh();
    }

    void ShowQuest(int quest)
    {
        ChangeTab(eTAB_INFO.Quest);
        m_boardQuest.Refresh(quest);
    }

    /// <summary>Called after each change of the party or of a member. Some daily quests are only offered to players in a party.</summary>
    void OnPartyChanged()
    {
        SetPartyCount();
        if (m_isInParty == DataManager.Instance.Access<Party>().IsParty) return;
        m_isInParty = !m_isInParty;
        m_boardQuest.Refresh();
    }

    void SetPartyCount()
    {
        Party party = DataManager.Instance.Access<Party>();
        int count = Math.Max(1, party.GetLoginPartyUserCount(exceptMe: false));
        m_lbPartyCount.Text = party.IsParty || World.IsDungeon ? LocalizeText.Translation(PARTY_OF, count) : LocalizeText.Translation(PARTY);
    }

    [Bound]
    void OnClickQuest() => ShowQuest(0);

    [Bound]
    void OnClickQuestUI() => MenuManager.OpenByKey(DisplayUIType_e.QuestJournal);

    [Bound]
    void OnClickParty() => ChangeTab(eTAB_INFO.Party);
}
