using Ardo.Combat;
using Ardo.Data;
using Ardo.World;
using ardo_msg_party;
using character_meta;
using dungeon_meta;

namespace Ardo.Social;

/// <summary>The party on the game screen, with the health and location of each member. In a dungeon or match it shows the player's team instead.</summary>
public sealed partial class GameBoardParty : Component, IHudPanel
{
    const int TEAM_MAX_PLAYER_COUNT = 8, SMALL = 4;

    /// <summary>Shown without a party: the buttons to start or to find one.</summary>
    public Node m_objNone = null!;

    public Button m_btnLeave = null!;
    public Node m_objParty = null!, m_objPartyEight = null!;
    public List<GameBoardPartyItem> m_arrPartyItem = [], m_arrPartyItemEight = [];

    /// <summary>A raid of more than eight players is shown in two halves, between which these buttons switch.</summary>
    public List<Toggle> m_btnTeam = [];

    readonly MessageSubscriptions m_messages = new();

    List<GameBoardPartyItem> m_arrTmpPartyItem = [];
    int m_SelectTeamIndex;

    static Party Party => DataManager.Instance.Access<Party>();

    static Data.World World => DataManager.Instance.Access<Data.World>();

    /// <summary>Whether members can be invited and removed now. That isn't possible in dungeons and matches.</summary>
    internal static bool IsFree => Party.IsParty && World.IsFieldOrTown;

    internal static PartyMember? Own => Party.GetPartyMember(DataManager.Instance.Access<Data.Account>().CharacterDbID);

    protected override void OnCreated() => m_messages
        .On<Message.PartyGameBoardShow>(_ => Renew())
        .On<Message.PartyGameBoardUpdate>(_ => Renew())
        .On<Message.PartyMemberUpdate>(message => UpdateMember(message.PcDbId))
        .On<Message.PartyGameBoardTagetUnit>(message => SetTarget(message.nTargetNetworkId))
        .On<Message.PartyGameBoardMenu>(message => SetMenu(message.bActive ? message.lCharacterDbId : 0));

    protected override void OnEnabled() => Show();

    protected override void OnDestroyed() => m_messages.Release();

    /// <summary>Updates the list if it is visible. A hidden list is updated when it becomes visible.</summary>
    void Renew()
    {
        if (Node.ActiveInTree) Show();
    }

    void Show()
    {
        long selected = m_lSelectedMemberDbId;
        HideMenu();
        StopRoutines();
        m_btnLeave.Active = IsFree;
        if (World.IsFieldOrTown) SetNormal();
        else SetDungeon();
        // An update must not close the menu that the player has opened for a member.
        if (IsFree && Party.GetPartyMemberState(selected) == Party.eMEMBER_STATE.Joined) SetMenu(selected);
    }

    void UpdateMember(long PcDbId)
    {
        if (Party.GetPartyMember(PcDbId) is { } member) m_arrPartyItem.Find(item => item.CharacterDbId == PcDbId)?.SetMemberUI(member);
    }

    void SetTarget(int nNetworkId)
    {
        foreach (GameBoardPartyItem item in m_arrTmpPartyItem) item.SetTarget(item.IsUse && item.NetworkId == nNetworkId);
    }

    /// <summary>Shows all party members except the player himself, and a button to invite another player.</summary>
    void SetNormal()
    {
        m_objNone.Active = !Party.IsParty;
        CheckPartyMember(0, isTeamBtnOn: false);
        m_objParty.Active = Party.IsParty;
        PartyMember[] others = [.. Party.Members.Where(member => member != Own)];
        for (int i = 0; i < m_arrPartyItem.Count; i++)
        {
            if (i >= others.Length) m_arrPartyItem[i].SetEmpty(free: i == others.Length && !Party.IsFullParty && Own?.IsLeader == true);
            else if (others[i].Grade == party_member_grade_e.Invited) m_arrPartyItem[i].SetWait(others[i].Nickname);
            else m_arrPartyItem[i].SetNormal(others[i]);
        }
    }

    /// <summary>Shows the player's team. The team's units appear one after the other, so each entry waits for its unit.</summary>
    void SetDungeon()
    {
        m_objNone.Active = false;
        int[] units = [.. Units()];
        bool raid = units.Length > TEAM_MAX_PLAYER_COUNT
            && DataManager.Instance.Access<Dungeon>().DungeonMeta is { Type: DungeonType_e.Darknest_Hardcore or DungeonType_e.Wyrmhold_Hardcore };
        CheckPartyMember(units.Length, raid);
        foreach (GameBoardPartyItem item in m_arrTmpPartyItem) item.Clear();
        int first = raid ? m_SelectTeamIndex * TEAM_MAX_PLAYER_COUNT : 0;
        for (int i = 0; i < m_arrTmpPartyItem.Count && first + i < units.Length; i++)
            if (units[first + i] != 0) StartRoutine(coLoadMember(units[first + i], i));
    }

    /// <summary>Returns the unit ids of the player's team. In a match, the player's own place stays empty: 0.</summary>
    static IEnumerable<int> Units()
    {
        Matching matching = DataManager.Instance.Access<Matching>();
        return World.IsColosseum
            ? Enumerable.Range(0, matching.GetDungeonMemberCount()).Select(i => matching.GetDungeonMemberByIndex(i).InstanceId)
                .Select(id => id == DataManager.Instance.Player?.InstantID ? 0 : id)
            : Party.OnlineMembers(exceptMe: true).Select(member => member.InstantId);
    }

    IEnumerator coLoadMember(int nUnitId, int nIndex)
    {
        while (UnitManager.Instance?.GetUnit(nUnitId) is null) yield return null;
        UnitData unit = UnitManager.Instance!.GetUnit(nUnitId)!.p_UnitData;
        if (MetaTable.Instance.Get<character_data>(unit.UnitMetaData?.Unit_ex_meta_id ?? 0) is { } row) m_arrTmpPartyItem[nIndex].SetDungeon(unit, row);
    }

    void CheckPartyMember(int nMember, bool isTeamBtnOn)
    {
        bool large = nMember > SMALL;
        (m_objParty.Active, m_objPartyEight.Active) = (!large, large);
        m_arrTmpPartyItem = large ? m_arrPartyItemEight : m_arrPartyItem;
        for (int i = 0; i < m_btnTeam.Count; i++)
        {
            m_btnTeam[i].Active = isTeamBtnOn;
            m_btnTeam[i].Set(i == m_SelectTeamIndex, notify: false);
        }
    }

    [Bound]
    void OnClick_SelectTeam(int team)
    {
        m_btnTeam[team].Set(true, notify: false);
        if (m_SelectTeamIndex == team) return;
        m_SelectTeamIndex = team;
        Show();
    }
}
