/*
 * Tests friendships between players, and between players and the bots that live in the world as
 * neighbours. Requests go through clients where the answer matters, and straight to Friends inside
 * Game.Do where a test only needs a situation set up. A friendship is kept in the FriendList of
 * both characters: an open request stands in Waiting of the one who asks and in Asked of the
 * other, and joining puts each into the other's Friends. Many checks therefore look at the far
 * side, often while that player is offline or after a restart.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Bots;
using Ardo.Realm.Progression;
using Ardo.Realm.Rules;
using Ardo.Realm.Social;
using ardo_define;
using ardo_msg_area;
using ardo_msg_chatting;
using ardo_msg_define;
using ardo_msg_social;
using ardo_msg_specialization;
using character_meta;
using characterlevel_meta;
using result_code;
using Xunit;

namespace Ardo.Tests;

/// <summary>
/// xUnit creates the class anew for each test, so World() runs before each of them.
/// </summary>
public sealed class FriendTests() : WorldHost(World())
{
    /// <summary>
    /// Allows two friends only, so that a list is full after a few requests. The same number limits
    /// the requests a player may have open.
    /// </summary>
    static GameData World()
    {
        GameData world = new(RealmHost.World()) { Config = new() { social = new() { max_friend = 2 } } };
        // Bots are only created for class rows with a sex, which the test world's row doesn't have.
        world.Find<character_data>(RealmHost.Warrior)!.Sex = sex_e.male;
        return world;
    }

    /// <summary>
    /// Takes one friendship through its whole life: asked, accepted, seen with the friend offline,
    /// kept over a restart, and ended by one side alone.
    /// </summary>
    [Fact]
    public void Two_become_friends_on_both_sides_and_part_again()
    {
        using TestClient anna = Play("Anna");
        (long annas, long bos) = (IdOf("Anna"), 0);
        using (TestClient bo = Play("Boris"))
        {
            bos = IdOf("Boris");
            // The answer to the one who asks names the player asked, while the notice to Boris
            // names Anna. The pattern only serves to read two fields of one answer in a single
            // expression.
            Assert.Equal(("Boris", bos), anna.Ask<sa_add_social>(new cq_add_social { Target_pc_db_id = bos }) is { } sent
                ? (sent.Target_pc_name, sent.Target_pc_db_id) : default);
            sn_notify_add_social wish = bo.Expect<sn_notify_add_social>();
            Assert.Equal(("Anna", annas, false), (wish.Target_name, wish.Target_pc_db_id, wish.Is_cancel));
            // Received invitations are listed first, and counted.
            sa_social_list both = bo.Ask<sa_social_list>(new cq_social_list { Relationship = social_relationship.both_invitation, Search_name = "" });
            Assert.Equal(("Anna", 1), (Assert.Single(both.Social_list).Name, both.Recv_invitation_count));
            Assert.Equal(["Boris"], Names(anna, social_relationship.send_invitation));
            // The first request is still open, so a second one to the same player is refused
            // instead of being listed twice.
            Assert.Equal(ResultCode_e.SOCIAL_ALREADY_ADD, Refused(anna, bos));

            bo.Ask<sa_accept_social>(new cq_accept_social { Target_pc_db_id = annas });
            // Accepting settles the request, and Anna's client is told so by the same kind of
            // message that announces one, now marked as cancelled. Nothing is left to accept after
            // that, hence the refusal in the next step.
            Assert.True(anna.Expect<sn_notify_add_social>().Is_cancel);
            Assert.Equal(ResultCode_e.SOCIAL_CANNOT_FOUND_RELATIONSHIP, bo.Refused<sa_accept_social>(new cq_accept_social { Target_pc_db_id = annas }));
            social_info friend = Assert.Single(List(anna, social_relationship._friend));
            Assert.Equal(("Boris", social_status.online, 100000), (friend.Name, friend.Status, friend.Unit_meta_id));
        }
        // Boris counts as online until the server has noticed that his client is gone. Without
        // this wait the status below could still be the old one.
        AwaitPlayers(1);
        Assert.Equal(social_status.offline, Assert.Single(List(anna, social_relationship._friend)).Status);
        // Offline players can be looked at, too.
        Assert.Equal("Boris", anna.Ask<sa_zone_other_character_info2>(new cq_zone_other_character_info { Pc_db_id = bos }).CharacterInfo.Name);

        Host.Restart();
        // Asked from Boris's side, although he hasn't logged in since the restart: both halves
        // have to be stored.
        Game.Do(() => Assert.True(Friends.AreFriends(Game.Accounts.FindCharacter(bos)!, annas)));
        using TestClient again = Play("Anna", annas);
        again.Ask<sa_remove_social>(new cq_remove_social { Target_pc_db_id = bos });
        // Anna alone ends it, and the entry vanishes from the offline friend's list, too. Removing
        // him again then finds no relationship.
        Game.Do(() => Assert.False(Friends.AreFriends(Game.Accounts.FindCharacter(bos)!, annas)));
        Assert.Equal(ResultCode_e.SOCIAL_CANNOT_FOUND_RELATIONSHIP, again.Refused<sa_remove_social>(new cq_remove_social { Target_pc_db_id = bos }));
    }

    /// <summary>
    /// Goes through the limits in one sequence with room for two. The lists left by one step are
    /// the starting point of the next, so the steps can't be reordered.
    /// </summary>
    [Fact]
    public void Wishes_are_declined_taken_back_and_limited_and_a_deleted_friend_is_gone()
    {
        string[] names = ["Boris", "Carla", "Dario"];
        using TestClient anna = Play("Anna");
        // Logging in once creates the character. Afterwards it exists offline, which is enough to
        // be asked.
        foreach (string name in names)
            Play(name).Dispose();
        // Asking oneself gets the same answer as asking an id that nobody has.
        Assert.Equal(ResultCode_e.CHARACTER_NOT_FOUND, Refused(anna, IdOf("Anna")));
        Assert.Equal(ResultCode_e.CHARACTER_NOT_FOUND, Refused(anna, 987654321));
        foreach (string name in names[..2])
            anna.Ask<sa_add_social>(new cq_add_social { Target_pc_db_id = IdOf(name) });
        // Boris and Carla have open requests, which uses up the limit of two, so the third is
        // refused although Anna has no friends yet.
        Assert.Equal(ResultCode_e.SOCIAL_SEND_INIVITATION_FULL, Refused(anna, IdOf("Dario")));
        // The message that ends a friendship also takes back an open request. Carla's empty Asked
        // list below proves that it is gone on her side as well.
        anna.Ask<sa_remove_social>(new cq_remove_social { Target_pc_db_id = IdOf("Carla") });

        // If two players invite each other, they become friends. A full friend list accepts nobody.
        Game.Do(() =>
        {
            Character self = Game.Accounts.FindCharacter("Anna")!;
            Assert.Empty(Game.Accounts.FindCharacter("Carla")!.Get<FriendList>().Asked);
            // Null means that there was no reason to refuse. Carla and Dario now wait for Anna, so
            // her own requests to them meet theirs and become friendships without anyone
            // accepting.
            foreach (string name in names[1..])
                Assert.Null(Game.Get<Friends>().Ask(Game.Accounts.FindCharacter(name)!, self));
        });
        foreach (string name in names[1..])
            anna.Ask<sa_add_social>(new cq_add_social { Target_pc_db_id = IdOf(name) });
        Assert.Equal(["Carla", "Dario"], Names(anna, social_relationship._friend));
        // Carla and Dario fill Anna's two places. Join is called directly here, so the limit holds
        // for this path as well and not just for requests.
        Game.Do(() => Assert.Equal(ResultCode_e.SOCIAL_FRIEND_FULL,
            Game.Get<Friends>().Join(Game.Accounts.FindCharacter("Anna")!, Game.Accounts.FindCharacter("Boris")!)));

        Game.Do(() => Game.Accounts.Remove(Game.Accounts.Find("Carla")!, Game.Accounts.FindCharacter("Carla")!));
        Assert.Equal(["Dario"], Names(anna, social_relationship._friend));
        // The client's list could merely hide somebody who no longer exists. This checks that the
        // id itself has left the stored list.
        Game.Do(() => Assert.Single(Game.Accounts.FindCharacter("Anna")!.Get<FriendList>().Friends));
    }

    /// <summary>
    /// The limit is two, yet the same bot takes three friends. Each player has just one, so only
    /// the bot's own limit could refuse the third.
    /// </summary>
    [Fact]
    public void Neighbours_always_have_room_for_one_more_friend()
    {
        string[] names = ["Anna", "Boris", "Carla"];
        foreach (string name in names)
            Play(name).Dispose();
        Game.Do(() => Assert.All(names, name =>
            Assert.Null(Game.Get<Friends>().Join(Game.Get<BotCharacters>().All[0], Game.Accounts.FindCharacter(name)!))));
    }

    /// <summary>In the world, a bot has only a copy of its character. The character itself has to remember the request.</summary>
    [Fact]
    public void A_neighbour_can_be_asked_where_he_stands()
    {
        using TestClient anna = Play("Anna");
        Bot bot = null!;
        Game.Do(() =>
        {
            BotSpawner bots = Game.Get<BotSpawner>();
            bot = bots.Spawn(bots.AvailableFor(1, []).First(), AvatarOf("Anna").Zone, default);
        });
        // Names the bot by its instance id in the zone, as one does with somebody standing nearby,
        // and not by a character id. The server has to get from the unit to the stored character.
        anna.Ask<sa_add_social>(new cq_add_social { Target_pc_instant_id = bot.Avatar.Id });
        // Fetches the character from the accounts by its id. Looking at bot.Avatar.Character would
        // only show the copy.
        Game.Do(() => Assert.Equal([IdOf("Anna")], Game.Accounts.FindCharacter(bot.Avatar.Character.Id)!.Get<FriendList>().Asked));
    }

    /// <summary>
    /// Covers what else hangs on a friendship: open requests in both directions and the friends
    /// deployed as helpers.
    /// </summary>
    [Fact]
    public void Whoever_is_deleted_makes_room_in_every_book_and_whoever_parts_helps_no_longer()
    {
        using TestClient anna = Play("Anna");
        foreach (string name in new[] { "Boris", "Carla", "Dario" })
            Play(name).Dispose();
        Game.Do(() =>
        {
            Character self = Game.Accounts.FindCharacter("Anna")!, boris = Game.Accounts.FindCharacter("Boris")!, carla = Game.Accounts.FindCharacter("Carla")!,
                dario = Game.Accounts.FindCharacter("Dario")!;
            (Friends friends, Dictionary<int, DeployedFriend> places) = (Game.Get<Friends>(), self.Get<DeploymentState>().Places);
            // Boris ends up in each kind of list: as a friend of Anna, as one who asks Dario, and
            // as one who is asked by Carla. Deleting him has to clear all three, while Carla stays
            // Anna's friend.
            Assert.Null(friends.Join(self, boris));
            Assert.Null(friends.Join(self, carla));
            Assert.Null(friends.Ask(boris, dario));
            Assert.Null(friends.Ask(carla, boris));
            (places[1], places[2]) = (new() { Id = boris.Id, Level = 3 }, new() { Id = carla.Id, Level = 2 });
            Game.Accounts.Remove(boris.Account!, boris);
            Assert.Equal([carla.Id], self.Get<FriendList>().Friends);
            Assert.Empty(dario.Get<FriendList>().Asked);
            Assert.Empty(carla.Get<FriendList>().Waiting);
        });
        // Anna's client is told which place became free: 1 was Boris's. Parting from Carla below
        // frees place 2 in the same way.
        Assert.Equal(1, anna.Expect<sa_specialization_deploy_del>().Slotno);
        anna.Ask<sa_remove_social>(new cq_remove_social { Target_pc_db_id = IdOf("Carla") });
        Assert.Equal(2, anna.Expect<sa_specialization_deploy_del>().Slotno);
        // The places stay in the dictionary and are only emptied, so code that reads them has to
        // take an id of 0 as free.
        Game.Do(() => Assert.All(Game.Accounts.FindCharacter("Anna")!.Get<DeploymentState>().Places.Values, place =>
            Assert.Equal((0, 0), (place.Id, place.Level))));
    }

    [Fact]
    public void Combat_power_of_offline_characters_is_up_to_date()
    {
        // Gives warriors additional abilities at level 2, so that the new level has to show in
        // their combat power.
        Game.Data.Find<characterlevel_data>(2)!.Abilities = [new() { Character_meta_id = RealmHost.Warrior, Abilitygroup_meta_id = 3 }];
        using TestClient anna = Play("Anna");
        Play("Boris").Dispose();
        int before = Power();
        // Boris comes back as the same character, rises to level 2 while he is online, and leaves
        // again. The search afterwards must not show the value from before.
        using (Play("Boris", IdOf("Boris")))
            Game.Do(() => Game.Accounts.FindCharacter("Boris")!.Level = 2);
        Assert.InRange(Power(), before + 1, int.MaxValue);

        int Power()
        {
            // Waits until Anna is the only player left, so that the search answers for an offline
            // Boris both times.
            AwaitPlayers(1);
            return Assert.Single(
                anna.Ask<sa_search_character>(new cq_search_character { Search_character_name = "Boris", Count = 5 }).Search_character_infos).Pc_cp;
        }
    }

    [Fact]
    public void Last_login_is_right_after_closing_the_client()
    {
        // The server restarts right after the client is closed, without waiting for Boris to be
        // gone. His time of leaving has to be stored even so.
        Play("Boris").Dispose();
        Host.Restart();
        DateTime gone = Game.Now;
        // Three days later a wrong date would stand out: had the time of the search been taken
        // instead, it would miss the allowed minute by far.
        Clock.Advance(TimeSpan.FromDays(3));
        using TestClient anna = Play("Anna");
        social_info boris = Assert.Single(
            anna.Ask<sa_social_list>(new cq_social_list { Relationship = social_relationship.recommend_friend, Search_name = "Boris" }).Social_list);
        Assert.Equal(gone, new DateTime(boris.Last_login_date, DateTimeKind.Utc), TimeSpan.FromMinutes(1));

        // A character that is about to be deleted can't be found any more.
        Game.Do(() => Game.Accounts.FindCharacter("Boris")!.DeleteRequestDate = 1);
        Assert.Empty(anna.Ask<sa_social_list>(new cq_social_list { Relationship = social_relationship.recommend_friend, Search_name = "Boris" }).Social_list);
    }

    /// <summary>
    /// Befriends a bot and talks to it. Its replies come only as time passes, so each one is
    /// fetched after a Pass, and messages are read in the order in which they were sent.
    /// </summary>
    [Fact]
    public void Nobody_is_alone_neighbours_say_yes_and_answer()
    {
        using TestClient anna = Play("Anna");
        List<social_info> near = List(anna, social_relationship.recommend_friend);
        Assert.NotEmpty(near);
        social_info neighbour = near[0];
        anna.Ask<sa_add_social>(new cq_add_social { Target_pc_db_id = neighbour.Pc_db_id });
        // Whoever has been asked is no longer recommended, even before he has answered.
        Assert.DoesNotContain(neighbour.Name, Names(anna, social_relationship.recommend_friend));
        // Bots remember invitations across a restart of the server.
        Host.Restart();
        using TestClient again = Play("Anna", IdOf("Anna"));
        // After 41 seconds the neighbour has accepted by himself and greets with a whisper. The
        // request was made before the restart, so it can only come from stored data.
        Pass(41);
        Assert.Equal((neighbour.Name, ChattingType_e.Whisper), again.Expect<sn_chatting>() is { } hello ? (hello.Author, hello.ChattingType) : default);
        Assert.Equal(social_status.online, Assert.Single(List(again, social_relationship._friend)).Status);

        again.Tell(new cq_chatting { ChattingType = ChattingType_e.Whisper, Target = neighbour.Name.ToLowerInvariant(), Contents = "Good evening" });
        // The sender gets his own whisper back first, with the name in its proper spelling
        // although it was typed in small letters.
        Assert.Equal(("Anna", neighbour.Name), again.Expect<sn_chatting>() is { } mine ? (mine.Author, mine.Target) : default);
        Pass(7);
        Assert.Equal((neighbour.Name, "Anna"), again.Expect<sn_chatting>() is { } answer ? (answer.Author, answer.Target) : default);
        again.Tell(new cq_chatting { ChattingType = ChattingType_e.Whisper, Target = neighbour.Name, Contents = "Want to hunt?" });
        // Reads away the echo of Anna's question. Otherwise the check below would look at her own
        // words instead of the answer.
        again.Expect<sn_chatting>();
        Pass(7);
        Assert.Contains(again.Expect<sn_chatting>().Contents, BotCharacters.ToQuestions);

        // Part of a name is enough, and capitals don't matter: Boris would be found by ORIS.
        // Others may match as well, so only the first result is looked at.
        SearchCharacterInfo found = again.Ask<sa_search_character>(
            new cq_search_character { Search_character_name = neighbour.Name[1..].ToUpperInvariant(), Count = 5 }).Search_character_infos[0];
        Assert.Equal((neighbour.Name, true), (found.Pc_name, found.Is_online));
        // The friend code in the options is the character's id.
        cq_search_character code = new() { Search_character_name = $"{found.Pc_db_id}", Count = 5 };
        Assert.Equal(neighbour.Name, Assert.Single(again.Ask<sa_search_character>(code).Search_character_infos).Pc_name);
        Assert.Equal(neighbour.Name, Assert.Single(again.Ask<sa_social_list>(
            new cq_social_list { Relationship = social_relationship._friend, Search_name = $"{found.Pc_db_id}" }).Social_list).Name);
    }

    ResultCode_e Refused(TestClient client, long id) => client.Refused<sa_add_social>(new cq_add_social { Target_pc_db_id = id });

    /// <summary>
    /// An answer without a list counts as an empty one, so callers can compare and count without a
    /// check for null.
    /// </summary>
    static List<social_info> List(TestClient client, social_relationship which) =>
        client.Ask<sa_social_list>(new cq_social_list { Relationship = which, Search_name = "" }).Social_list ?? [];

    static string[] Names(TestClient client, social_relationship which) => [.. List(client, which).Select(other => other.Name)];

    /// <summary>
    /// Works for offline characters, too, but the character has to exist: an unknown name ends in a
    /// NullReferenceException.
    /// </summary>
    long IdOf(string name) => Game.Read(() => Game.Accounts.FindCharacter(name)!.Id);
}
