using Ardo.Data;
using Ardo.Guilds;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using ardo_msg_define;

namespace Ardo.Social;

/// <summary>The players who can be invited, in tabs for players nearby, friends, the guild and allied guilds.</summary>
public sealed class PartyInviteBaseLayer : Component
{
    const int MOST_NEAR = 30, NO_GUILD = 83148, NO_ALLIES = 83149;

    public UIToggleGroup m_Tab = null!;
    public RowPool<Person> m_Grid = null!;

    List<Person> m_listWholeData = [];
    eCATEGORY m_eCategory;
    /// <summary>The label for an empty list; null until the window has been opened.</summary>
    Label? m_lbNone;
    string m_strNone = "";
    bool m_bRoom;

    /// <summary>The tabs, in their order.</summary>
    public enum eCATEGORY
    {
        Zone = 0,
        Friend = 1,
        Guild = 2,
        Union = 3,
    }

    /// <param name="none">The label that is shown for an empty list.</param>
    /// <param name="room">Whether the players are invited to a waiting room of the time-space garden instead of the party.</param>
    public void Open(Label none, bool room)
    {
        (m_lbNone, m_strNone, m_bRoom) = (none, none.Text, room);
        m_Tab.SetEvent((index, on) =>
        {
            if (on && (eCATEGORY)index != m_eCategory) ChangeCategory((eCATEGORY)index);
        });
        m_Tab.Check(0, bUseEvent: false);
        ChangeCategory(eCATEGORY.Zone);
    }

    /// <summary>Requests the players of the current tab.</summary>
    public void RequestData()
    {
        if (m_eCategory == eCATEGORY.Zone) NetworkManager.Instance?.cq_zone_player_list(MOST_NEAR);
        else if (m_eCategory == eCATEGORY.Friend) NetworkManager.Instance?.cq_social_list_wait(social_relationship._friend, "");
        else GuildManager.ReqGuildBaseInfos(GuildUI.ePAGE.PartyInvite);
    }

    /// <summary>Sets the players of a tab. Ignored if the player has switched to another tab before the answer arrived.</summary>
    public void SetData(eCATEGORY eCategory, List<Person>? listData)
    {
        if (eCategory != m_eCategory) return;
        m_listWholeData = eCategory switch
        {
            eCATEGORY.Friend => [.. DataManager.Instance.Access<Friend>()[social_relationship._friend].Select(Person.Of)],
            eCATEGORY.Guild => [.. Person.MembersOf(GuildManager.Instance?.GuildInfo)],
            _ => listData ?? [],
        };
        RefreshList();
    }

    /// <summary>Refills the list, because players may have been invited, have declined or have gone offline.</summary>
    public void RefreshList()
    {
        m_Grid.Fill(m_listWholeData.Select(person => PartyInviteUI_Item.Of(person, m_bRoom, ShowAsked)));
        m_lbNone?.Active = m_listWholeData.Count == 0;
        m_lbNone?.Text = m_eCategory switch
        {
            eCATEGORY.Guild when GuildManager.Instance?.PCGuildDbId is null or 0 => LocalizeText.Translation(NO_GUILD),
            eCATEGORY.Union => LocalizeText.Translation(NO_ALLIES),
            _ => m_strNone,
        };
    }

    void ShowAsked(Person asked) => m_Grid.Fill([.. m_Grid.Data.Select(person => person == asked ? asked : person)]);

    void ChangeCategory(eCATEGORY eCategory)
    {
        m_eCategory = eCategory;
        m_listWholeData = [];
        RefreshList();
        RequestData();
    }
}
