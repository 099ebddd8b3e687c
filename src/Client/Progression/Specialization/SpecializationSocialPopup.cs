/*
 * Lets the player pick somebody to deploy in one slot, from friends, guild members or the
 * alliance. Set stores the slot and checks a tab; OnChangeTab requests that tab's data, and
 * ShowPeople draws what is already held, then draws again when an answer arrives as a message.
 * Choosing a person leads through OnChoose, with a question about the level if needed, to Send,
 * which sends the request and closes the popup.
 */
using Ardo.Data;
using Ardo.Guilds;
using Ardo.Items;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using ardo_define_guild;
using ardo_msg_define;
using money_meta;

namespace Ardo.Progression;

/// <summary>Lists the players who can be deployed in a slot.</summary>
public sealed class SpecializationSocialPopup : UIBase2D, IUIParam<SpecializationSocialPopup.Param>
{
    const int NO_FRIENDS = 85820, NO_GUILD = 85821, NO_ALLIES = 85822, ALONE = 85838, KEEP_TITLE = 85823, KEEP = 85824, ASK = 85817, HERE = 85828;

    public UIToggleGroup m_Tab = null!;
    public RowPool<Person> m_list = null!;

    int m_selectSlot;
    eTab m_eTab;

    /// <summary>Members of all guilds of the alliance, also of the player's own. Their lists arrive one after the other.</summary>
    readonly List<Person> m_listAllies = [];

    /// <summary>
    /// Number of alliance pages received since the tab was opened, which is also the index of the
    /// next page to request.
    /// </summary>
    int m_nPage;

    public enum eTab
    {
        Friend = 0,
        Guild = 1,
        Alliance = 2,
    }

    static GuildManager Guilds => GuildManager.Instance;

    static SpecializationManager? Manager => SpecializationManager.Instance;

    public override eUI_TYPE GetUIType() => eUI_TYPE.SpecializationSocialPopup;

    public override void Initialize()
    {
        m_Tab.SetEvent(OnChangeTab);
        On<Message.CommunityFriendRefresh>(ShowPeople);
        On<Message.GuildOwnChange>(ShowPeople);
        On<Message.AllianceSocialList>(AddAllies);
    }

    public void Set(Param param)
    {
        // Has to precede ForceCheck, since the list drawn for the tab depends on the slot.
        m_selectSlot = param.selectSlot;
        m_Tab.ForceCheck((int)param.tab);
    }

    /// <summary>Deploys a player. If the slot is occupied, the new friend starts at level 0 or, for diamonds, takes over the slot's level.</summary>
    void OnChoose(Person person)
    {
        // An empty slot, or an occupied one still at level 0, has no level to lose, so the request
        // goes out without a question.
        if (Manager?.GetSlotInfo(m_selectSlot) is not { isEquipped: true, level: > 0 })
        {
            Send(person, keepLevel: false);
            return;
        }
        int price = ConfigManager.Instance.config.specialization.deploy_level_keepcost;
        MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.SpecialDeployButton, LocalizeText.Translation(KEEP_TITLE),
            LocalizeText.Translation(KEEP, Label.Escape(person.Name)),
            () =>
            {
                // The price is checked only on confirming; if there are too few diamonds, nothing
                // is sent and this popup isn't closed.
                if (InventoryManager.CheckPriceAndShowMessage(money_type_e.diamond, price)) Send(person, keepLevel: true);
            },
            () => Send(person, keepLevel: false), ePopUpType: MsgBoxUI.ePOPUP_TYPE.SpecialDeploy)
        {
            moneyType = money_type_e.diamond, text1 = UiFormat.Number(price),
        });
    }

    void Send(Person person, bool keepLevel)
    {
        NetworkManager.Instance?.cq_specialization_deploy_add(m_selectSlot, person.DbId, person.UnitMetaId, keepLevel);
        SelfClose();
    }

    void OnChangeTab(int nIndex, bool bValue)
    {
        if (!bValue) return;
        m_eTab = (eTab)nIndex;
        // The order of the tests matters: without a guild both the guild and the alliance tab show
        // NO_GUILD, and NO_ALLIES is left for a guild member on the alliance tab.
        m_list.m_empty?.Get<Label>()?.Text = LocalizeText.Translation(m_eTab == eTab.Friend ? NO_FRIENDS : Guilds.PCGuildDbId == 0 ? NO_GUILD
            : m_eTab == eTab.Guild ? ALONE : NO_ALLIES);
        if (m_eTab == eTab.Friend) NetworkManager.Instance?.cq_social_list(social_relationship._friend, "");
        else if (m_eTab == eTab.Guild) GuildManager.ReqGuildBaseInfos(GuildUI.ePAGE.Specialization);
        else if (Guilds.PCAllianceDbId != 0)
        {
            m_nPage = 0;
            m_listAllies.Clear();
            NetworkManager.Instance?.cq_alliance_social_list(0);
        }
        ShowPeople();
    }

    void AddAllies(Message.AllianceSocialList page)
    {
        // A page that arrives after the player has left the tab is dropped and no further one is
        // requested; opening the tab again starts at page 0.
        if (m_eTab != eTab.Alliance) return;
        foreach (alliance_member_mini_info member in page.members)
            if (page.guilds.Find(guild => guild.Guild_db_id == member.Guild_db_id) is { } guild) m_listAllies.Add(Person.Of(member, guild));
        // Pages are requested one at a time. With 3 pages, the answer to page 0 raises the count
        // to 1 and asks for page 1, the next asks for page 2, and the third stops at 3.
        if (++m_nPage < page.pages) NetworkManager.Instance?.cq_alliance_social_list((short)m_nPage);
        ShowPeople();
    }

    IEnumerable<Person> People => m_eTab switch
    {
        eTab.Friend => DataManager.Instance.Access<Friend>()[social_relationship._friend].Select(Person.Of),
        eTab.Guild => Person.MembersOf(Guilds.GuildInfo).OrderByDescending(member => member.IsOnline),
        _ => m_listAllies,
    };

    /// <summary>
    /// Lists the players who aren't deployed in another slot, starting with the one in this slot. The player's own characters can't be deployed.
    /// </summary>
    void ShowPeople()
    {
        HashSet<long> own = [.. DataManager.Instance.Access<Data.Account>().LobbyCharData.lobbyChars.Select(character => character.Db_id)];
        m_list.Fill(People.Where(person => !own.Contains(person.DbId) && (!Helps(person.DbId) || Manager?.CheckDeploied(m_selectSlot, person.DbId) == true))
            .OrderByDescending(person => Helps(person.DbId)).ThenByDescending(person => person.IsOnline)
            .Select(person => person with { Actions = [new(ASK, OnChoose)], Note = Helps(person.DbId) ? LocalizeText.Translation(HERE) : "" }));
    }

    /// <summary>
    /// A deployed friend may still be at level 0, so only a negative level, or a missing manager,
    /// means not deployed.
    /// </summary>
    static bool Helps(long character) => Manager?.GetDeployLevel(character) >= 0;

    public readonly record struct Param(int selectSlot, eTab tab);
}
