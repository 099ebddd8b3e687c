/*
 * Feeds server messages about friends and invitations to the client and checks what the player
 * then has before them. Messages go in through FakeServerMessages.Take or straight through
 * CommunityManager's Ack methods, and the outcome is read from the Friend store, from BadgeManager
 * and from the windows that UIManager holds. Two tests work on request windows and rows instead,
 * and collect the answers that their callbacks report. Tests that depend on timers advance the
 * game with Step and Pass before they look.
 */
using Ardo.Badges;
using Ardo.Data;
using Ardo.People;
using Ardo.Ui;
using ardo_define;
using ardo_msg_define;
using ardo_msg_social;
using unit_meta;
using static Ardo.Social.FriendUI;

namespace Ardo.Social;

/// <summary>Messages about friends, and invitations that wait for an answer.</summary>
public sealed class CommunityTests() : GameHost(patched: true)
{
    static Friend Friends => DataManager.Instance.Access<Friend>();

    /// <summary>
    /// Keeps the order of the stored list, so the assertions that use it check the order as well as
    /// who is in it.
    /// </summary>
    static long[] Ids(social_relationship type) => [.. Friends[type].Select(friend => friend.nCharDbId)];

    [Fact]
    public void WishesOfBothDirectionsComeInOneList()
    {
        // One list carries both directions: the first Recv_invitation_count entries were received,
        // the rest were sent. With a count of 2 and four people, ids 1 and 2 are received and 3
        // and 4 are sent.
        FakeServerMessages.Take(new sa_social_list
        {
            Relationship = social_relationship.both_invitation, Recv_invitation_count = 2, Social_list = [.. People("Ann", "Ben", "Cat", "Dan")],
        });
        Assert.Equal([1, 2], Ids(social_relationship.recv_invitation));
        Assert.Equal([3, 4], Ids(social_relationship.send_invitation));
        // Only received invitations raise a badge, and the badge id is the inviter's character id.
        Assert.Equal([1, 2], BadgeManager.Instance.GetBadgeIds(eBadgeType.FriendItem));
        // A message with neither count nor list doesn't empty what is stored, so both received
        // invitations are still there.
        FakeServerMessages.Take(new sa_social_list { Relationship = social_relationship.both_invitation });
        Assert.Equal(2, Friends[social_relationship.recv_invitation].Count);

        // The player may invite somebody who has sent an invitation, but nobody whom the player has invited already.
        Assert.True(CommunityManager.Instance.IsApplicable(1));
        // The check takes an id or a name. "Ben" is id 2, a received invitation, while "Cat" is id
        // 3, which the player has sent.
        Assert.True(CommunityManager.Instance.IsApplicable("Ben"));
        Assert.False(CommunityManager.Instance.IsApplicable("Cat"));
        CommunityManager.Instance.SendAcceptFriend(1);
        FakeServerMessages.Take(new sa_accept_social { Target_pc_db_id = 1 });
        // The accepted invitation of id 1 leaves both list and badges. The cancelled one of id 2
        // loses its badge but stays in the list, so the badges can't be worked out from the list
        // alone.
        FakeServerMessages.Take(new sn_notify_add_social { Target_pc_db_id = 2, Is_cancel = true });
        Assert.Equal([2], Ids(social_relationship.recv_invitation));
        Assert.Empty(BadgeManager.Instance.GetBadgeIds(eBadgeType.FriendItem));
    }

    [Fact]
    public void ASearchLeavesTheListAsItIs()
    {
        // One friend is stored first, so that an answer to the search that overwrote the list
        // would show in the id check below.
        CommunityManager.Instance.AckFriendList([.. People("Ann")], social_relationship._friend);
        CommunityManager.Instance.SendFriendList(eFRIEND_TYPE.GameFriend, "ab");
        // The word of the last request decides where this answer goes: matches land in
        // ListFiltered, in the order of the answer. The match minds upper and lower case, so
        // "xAbc" doesn't contain "ab", but "zab" does.
        CommunityManager.Instance.AckFriendList([.. People("xAbc", "zab", "ab")], social_relationship._friend);
        Assert.Equal(["zab", "ab"], Friends.ListFiltered.Select(friend => friend.strCharName));
        Assert.Equal([1], Ids(social_relationship._friend));
        // No name in the answer contains "q", so the filtered list becomes empty and a message box
        // opens.
        CommunityManager.Instance.SendFriendList(eFRIEND_TYPE.GameFriend, "q");
        CommunityManager.Instance.AckFriendList([.. People("Ann")], social_relationship._friend);
        Assert.Empty(Friends.ListFiltered);
        Assert.True(UIManager.Instance!.IsOpenUI(eUI_TYPE.MsgBox));
    }

    [Theory]
    [InlineData(FriendList.eSort.Contact, new[] { 7L, 5, 9, 3 })]
    [InlineData(FriendList.eSort.Level, new[] { 9L, 7, 5, 3 })]
    public void WhoIsThereComesFirst(FriendList.eSort sort, long[] order)
    {
        // Only unit 1 exists, so the friend with id 8, whose nMetaId is 99, is missing from both
        // expected orders although bContact is set.
        MetaTable.Instance.With(new unit_data { Meta_id = 1 });
        // Id, level and last log-out share one number, so the expected ids can be read as levels
        // too. By contact, 7 and 5 come before 9 and 3, who aren't there; by level, contact plays
        // no part.
        Friend.FriendInfo[] friends = [.. new[] { (5, true), (9, false), (7, true), (3, false), (8, true) }.Select(each => new Friend.FriendInfo
        {
            nCharDbId = each.Item1, nCharLevel = each.Item1, nLastLogOut = each.Item1, bContact = each.Item2,
            nMetaId = each.Item1 == 8 ? 99 : 1, strCharName = "",
        })];
        Assert.Equal(order, FriendList.MakeList(eFRIEND_TYPE.GameFriend, sort, friends).Select(person => person.DbId));
    }

    [Fact]
    public void WhatIsSaidIsReadOverAMenuThatOpenedLater()
    {
        // Makes the notice window exist before the menu opens. The later notice then has to lift
        // it above the menu.
        InGameNoticeUI.ShowFeedbackMessage("before");
        UIManager ui = UIManager.Instance!;
        FriendUI menu = ui.Open<FriendUI, UIEmptyParam>(eUI_TYPE.FriendMain, default)!;
        FakeServerMessages.Take(new sa_add_social { Target_pc_db_id = 1, Target_pc_name = "Ann" });
        Assert.True(ui.Get<InGameNoticeUI>(eUI_TYPE.InGameNotice)!.GetDepth() > menu.GetDepth());
    }

    /// <summary>Two players invite each other, and the answer to the second invitation comes before the client has loaded its friend list.</summary>
    [Fact]
    public void TwoWhoAskEachOtherReadThatTheyAreFriends()
    {
        new Node("Main").Add<Main>().Enabled = false;
        FakeServerMessages.Take(new sn_notify_add_social { Target_pc_db_id = 5, Target_name = "Eve" });
        // Lets the notice about the incoming invitation run out, so that the one started by the
        // answer stands alone when the texts are read.
        Pass(8);
        FakeServerMessages.Take(new sa_add_social { Target_pc_db_id = 5, Target_pc_name = "Eve" });
        Pass(0.5f);
        Assert.Equal(["83011"], UIManager.Instance!.Get<InGameNoticeUI>(eUI_TYPE.InGameNotice)!.Node.GetAll<InGameNoticeBase>(below: true)
            .Where(notice => notice.m_bStart).Select(notice => notice.m_lbNotice01.Text));
    }

    /// <summary>
    /// When the player has answered a friend request, the next request appears in its place at once. So the second click of a double click must be ignored.
    /// </summary>
    [Fact]
    public void DoubleClickAnswersOnlyOneRequest()
    {
        Queue<string> wishes = new(["Ann", "Ben", "Cat"]);
        List<string> answered = [];
        Node place = new("plate", UIManager.Instance!.UIRepository2D.Node) { Layer = UIManager.Instance.UIRepository2D.Node.Layer };
        place.Add<Widget>().SetSize(200, 50);
        place.Add<TouchArea>();
        Button yes = place.Add<Button>();
        PersonRow plate = place.Add<PersonRow>();
        (plate.m_btnDeed, plate.m_lbDeed) = ([yes], [new Node("word", place).Add<Label>()]);
        yes.Clicked.Add(() =>
        {
            // The name is read before ShowNext replaces the row's data, so the list holds the
            // request that was visible at the click.
            answered.Add(plate.Data.Name);
            ShowNext();
        });
        ShowNext();
        // A row takes a click only when its data has been shown for a while. One second is enough
        // for the first request, the second tap comes too soon after the change, and another 0.6
        // seconds are enough again.
        Pass(1);
        Tap(yes);
        Tap(yes);
        Assert.Equal(["Ann"], answered);
        Pass(0.6f);
        Tap(yes);
        Assert.Equal(["Ann", "Ben"], answered);

        // Count is evaluated before Dequeue, so the first argument runs 3, 2, 1 and differs for
        // each request. Three names cover the first display and two accepted clicks; a further
        // accepted click would find the queue empty and throw.
        void ShowNext() => plate.Set(new(wishes.Count, wishes.Dequeue(), 8, 0, 0, true) { Actions = [new(50531, null)] });
    }

    [Fact]
    public void NoAnswerIsANoAndOneAnswerIsEnough()
    {
        List<string> heard = [];
        RequestBoxUI.OpenRequestWindow(new RequestBoxUI.GuildInvite(30, () => heard.Add("guild"), () => heard.Add("no guild"), "Lantern Keepers", 1, "Ann"));
        // There is one request window, so a second request pushes out the first, and its no
        // callback runs at once.
        RequestBoxUI.OpenRequestWindow(new RequestBoxUI.PartyInvite("Ann", 8, 0, 10, () => heard.Add("party"), () => heard.Add("no party")));
        Assert.Equal(["no guild"], heard);
        Pass(5);
        RequestBoxUI box = UIManager.Instance!.Get<RequestBoxUI>(eUI_TYPE.RequestMsgBox)!;
        // Five of the ten seconds have passed, so the gauge stands at half. The guild name
        // belonged to the request that was pushed out and has to be hidden.
        Assert.Equal(0.5f, box.m_sprTimerGauge.Value, 0.05f);
        Assert.False(box.m_lbGuildName.Node.ActiveInTree);
        // 5 + 6 seconds exceed the limit of 10, so the window closes by itself and answers no.
        Pass(6);
        Assert.Equal(["no guild", "no party"], heard);
        Assert.False(UIManager.Instance.IsOpenUI(eUI_TYPE.RequestMsgBox));

        RequestBoxUI.OpenRequestWindow(new RequestBoxUI.PartyInvite("Ann", 8, 0, 10, () => heard.Add("party"), () => heard.Add("no party")));
        Step();
        Tap(UIManager.Instance.Get<RequestBoxUI>(eUI_TYPE.RequestMsgBox)!.m_btnAccept);
        // Waits past the limit of 10 seconds: a request that was accepted must not run out into a
        // no as well.
        Pass(12);
        Assert.Equal(["no guild", "no party", "party"], heard);
    }

    /// <summary>
    /// Ids count from 1 in the order of the names: "Ann", "Ben" become 1 and 2.
    /// </summary>
    static IEnumerable<social_info> People(params string[] names) =>
        names.Select((name, i) => new social_info { Pc_db_id = i + 1, Name = name, Status = social_status.online });
}
