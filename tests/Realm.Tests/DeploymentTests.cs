using ability_meta;
using Ardo.Realm.Accounts;
using Ardo.Realm.Guilds;
using Ardo.Realm.Progression;
using Ardo.Realm.Rules;
using Ardo.Realm.Social;
using ardo_msg_define;
using ardo_msg_specialization;
using money_meta;
using result_code;
using specialdeploy_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>
/// Deployed characters: who can be deployed, the cost of slots, and levels that rise with each day on which the character's owner has played.
/// </summary>
public sealed class DeploymentTests : OnePlayerTests
{
    const int Rows = 100, Weak = 11, Strong = 12, Good = 13;

    public DeploymentTests() : base(World())
    {
        foreach (string friend in new[] { "Bert", "Cleo" })
        {
            Play(friend).Dispose();
            Game.Do(() => Anna.Get<FriendList>().Friends.Add(Id(friend)));
        }
        Play("Stranger").Dispose();
        Game.Do(() => Anna.Gold = 250);
    }

    [Fact]
    public void Places_open_for_their_price_and_only_friends_and_guilds_come()
    {
        Assert.Equal([-1L, -1L], Report().Deploy_lists.OrderBy(place => place.Key).Select(place => place.Value.Pc_db_id));
        foreach ((int place, ResultCode_e refusal) in new[]
        {
            (0, ResultCode_e.INVALID_PARAMETER), (3, ResultCode_e.INVALID_PARAMETER), (-Rows, ResultCode_e.INVALID_PARAMETER),
            (2, ResultCode_e.SPECIALIZATION_DEPLOY_INVALID_SLOT_OPEN_LEVEL),
        })
            Assert.Equal(refusal, m_anna.Refused<sa_specialization_deploy_unlock>(new cq_specialization_deploy_unlock { Slotno = place }));
        Assert.Equal(ResultCode_e.SPECIALIZATION_DEPLOY_NOT_UNLOCK, Refused(1, Id("Bert")));
        Open(1);
        Assert.Equal(150, Anna.Gold);
        Game.Do(() => Anna.Get<SpecializationState>().Light = 5);
        Assert.Equal(ResultCode_e.NOT_ENOUGH_MONEY, m_anna.Refused<sa_specialization_deploy_unlock>(new cq_specialization_deploy_unlock { Slotno = 2 }));
        Game.Do(() => Anna.Gold = 200);
        Open(2);

        // Another character of the same account can't be deployed, even if it is in the friend list.
        Game.Do(() =>
        {
            Character twin = new() { Name = "Twin", MetaId = RealmHost.Warrior };
            Game.Accounts.Add(Anna.Account!, twin);
            Anna.Get<FriendList>().Friends.Add(twin.Id);
        });
        foreach (long nobody in new[] { Id("Stranger"), Id("Twin"), Anna.Id, 0, -1 })
            Assert.Equal(ResultCode_e.SPECIALIZATION_DEPLOY_NOT_RELATION, Refused(1, nobody));
        deploy_info bert = Invite(1, "Bert");
        Assert.Equal((Id("Bert"), 100000, 0), (bert.Pc_db_id, bert.Unit_meta_id, bert.Deploy_level));
        Assert.Equal(ResultCode_e.SPECIALIZATION_DEPLOY_OVERLAPPED, Refused(2, Id("Bert")));

        // Members of the same guild or an allied one can be deployed, too. They are removed on the first day after the player has left the guild.
        foreach (bool allied in (bool[])[false, true])
        {
            Game.Do(() =>
            {
                Guild own = Game.Get<GuildRegistry>().Add("Moths"), other = allied ? Game.Get<GuildRegistry>().Add("Beetles") : own;
                (own.Alliance, other.Alliance) = (allied ? 1 : 0, allied ? 1 : 0);
                (Anna.Get<GuildMembership>().Guild, Game.Accounts.FindCharacter("Stranger")!.Get<GuildMembership>().Guild) = (own.Id, other.Id);
            });
            Assert.Equal(Id("Stranger"), Invite(2, "Stranger").Pc_db_id);
            Game.Do(() => (Anna.Get<GuildMembership>().Guild, Anna.Get<DeploymentState>().Counted) = (0, default));
            Assert.Equal([Id("Bert"), 0L], Report().Deploy_lists.OrderBy(place => place.Key).Select(place => place.Value.Pc_db_id));
        }
        deploy_simpleinfo about = m_anna.Ask<sa_specialization_deploy_simpleinfo>(new cq_specialization_deploy_simpleinfo { Slotno = 1 }).Info;
        Assert.Equal((Id("Bert"), "Bert", 1), (about.Pc_db_id, about.Name, about.Level));
    }

    [Fact]
    public void Each_day_with_a_friend_makes_stronger_and_a_long_absence_tells()
    {
        int alone = Power(Anna);
        Report();
        Open(1);
        Invite(1, "Bert");
        Assert.Equal((0, 0, 0), Days(0, seen: false));
        Assert.Equal((1, 1, 1), Days(1));
        Assert.Equal((1, 1, 1), Days(0));
        Assert.Equal(alone + 10, Power(Anna));
        // After two more days the friend's character has its highest level. The player now has five points, which give an additional bonus.
        Assert.Equal((2, 1, 5), Days(2));
        Assert.Equal(alone + 25 + 3, Power(Anna));
        // If the friend doesn't play for a week, only the points grow. After a second week the level falls, but not below 1.
        Assert.Equal((2, 0, 19), Days(7, seen: false));
        Assert.Equal((1, -1, 27), Days(7, seen: false));
        // A long absence counts as a week, in which the friend was seen only on the last day.
        Assert.Equal((1, 0, 34), Days(100));
        Assert.Equal((2, 1, 36), Days(1));

        // A replacement begins at level 0, unless the player pays diamonds to keep the level.
        Assert.Equal(ResultCode_e.NOT_ENOUGH_MONEY, Refused(1, Id("Cleo"), keep: true));
        Game.Do(() => Anna.Diamond = 9);
        Assert.Equal((2, 0), Level(Invite(1, "Cleo", keep: true)));
        Assert.Equal(2, Anna.Diamond);
        Assert.Equal((0, 0), Level(Invite(1, "Bert")));

        // A deployed character that has been deleted can still be removed.
        Game.Do(() => Game.Accounts.Remove(Game.Accounts.FindCharacter("Bert")!.Account!, Game.Accounts.FindCharacter("Bert")!));
        Assert.Equal(0, Report().Deploy_lists[1].Unit_meta_id);
        cq_specialization_deploy_del wish = new() { Slotno = 1 };
        m_anna.Ask<sa_specialization_deploy_del>(wish);
        Assert.Equal(0, Report().Deploy_lists[1].Pc_db_id);
        Assert.Equal(ResultCode_e.SPECIALIZATION_DEPLOY_NOT_DEPLOY, m_anna.Refused<sa_specialization_deploy_del>(wish));
        Assert.Equal(alone + 3, Power(Anna));
    }

    [Fact]
    public void A_friend_who_plays_another_character_helps_as_well()
    {
        Report();
        Open(1);
        Invite(1, "Bert");
        Assert.Equal((1, 1, 1), Days(1, seen: false));
        Game.Do(() =>
        {
            Character other = new() { Name = "Berta", MetaId = RealmHost.Warrior };
            Game.Accounts.Add(Game.Accounts.FindCharacter("Bert")!.Account!, other);
            other.Get<Realm.Commerce.PlayTimeState>().Days.Add(Game.Calendar.Today);
        });
        Assert.Equal((2, 1, 3), Days(1, seen: false));
    }

    static (int Level, int Change) Level(deploy_info info) => (info.Deploy_level, info.Level_variation);

    long Id(string name) => Game.Accounts.FindCharacter(name)!.Id;

    sa_specialization_deploy_list Report() => m_anna.Ask<sa_specialization_deploy_list>(new cq_specialization_deploy_list());

    /// <summary>
    /// Lets this many days pass with a restart, and returns the first slot's level and the points. `seen` tells whether the friend has played on the last day.
    /// </summary>
    (int Level, int Change, int Points) Days(int days, bool seen = true)
    {
        long anna = Anna.Id;
        m_anna.Dispose();
        Host.Restart(() => Clock.Advance(TimeSpan.FromDays(days)));
        m_anna = Play("Anna", anna);
        if (seen)
            Game.Do(() =>
            {
                Character bert = Game.Accounts.FindCharacter("Bert")!;
                bert.LogoutDate = Game.Now;
                bert.Get<Realm.Commerce.PlayTimeState>().Days.Add(Game.Calendar.Today);
            });
        sa_specialization_deploy_list report = Report();
        return (report.Deploy_lists[1].Deploy_level, report.Deploy_lists[1].Level_variation, report.Deploy_point);
    }

    void Open(int place) => m_anna.Ask<sa_specialization_deploy_unlock>(new cq_specialization_deploy_unlock { Slotno = place });

    deploy_info Invite(int place, string friend, bool keep = false) =>
        m_anna.Ask<sa_specialization_deploy_add>(new cq_specialization_deploy_add { Slotno = place, Pc_db_id = Id(friend), Keep_level = keep }).Info;

    ResultCode_e Refused(int place, long who, bool keep = false) =>
        m_anna.Refused<sa_specialization_deploy_add>(new cq_specialization_deploy_add { Slotno = place, Pc_db_id = who, Keep_level = keep });

    static GameData World()
    {
        GameData data = new(RealmHost.World())
        {
            Config = RealmHost.World().Config with
            {
                specialization = new() { specialization_level_metaid = Rows, deploy_level_keepcost = 7, enhance_material_reset_count_max = 1 },
            },
        };
        List<specialdeploy_level_info> levels = [new() { Level = 1, Ability_meta_id = Weak }, new() { Level = 2, Ability_meta_id = Strong }];
        data.With(
            new specialdeploy_data
            {
                Meta_id = Rows, Level_set_list = [new() { Level = 0, Exp = 5 }, new() { Level = 1, Exp = int.MaxValue, Ability_meta_id = Good }],
            },
            new specialdeploy_data
            {
                Meta_id = Rows + 1, Slot_num = 1, Slot_open_level = 1, Cost_type = money_type_e.gold, Cost = 100, Level_data_list = levels,
            },
            new specialdeploy_data
            {
                Meta_id = Rows + 2, Slot_num = 2, Slot_open_level = 5, Cost_type = money_type_e.gold, Cost = 200, Level_data_list = levels,
            },
            new ability_data { Meta_id = Weak, Combat_power = 10 },
            new ability_data { Meta_id = Strong, Combat_power = 25 },
            new ability_data { Meta_id = Good, Combat_power = 3 });
        return data;
    }
}
