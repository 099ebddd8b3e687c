using Ardo.Realm;
using Ardo.Realm.Accounts;
using Ardo.Realm.Guilds;
using Ardo.Realm.Rules;
using Ardo.Realm.Social;
using ardo_define_guild;
using ardo_msg;
using ardo_msg_guild;
using guild_meta;
using money_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>
/// The masters and members of ten guilds send random requests, allowed or not, while the server is killed again and again. Afterwards all gold and items still
/// have to exist exactly once, and guilds and characters have to agree about the memberships.
/// </summary>
sealed class GuildCrashSimulation : CrashSimulation
{
    public const string Serve = "--serve-guilds";

    const int Guilds = 10, Wanderers = 10;
    const long Gold = 10_000;
    const int Draughts = 400;

    readonly long[] m_guilds = new long[Guilds];
    readonly HashSet<long> m_deputies = [];
    readonly List<string> m_oversteps = [];
    int m_answered;

    public GuildCrashSimulation(int seed) : base(Serve, Guilds + Wanderers, seed)
    {
        using AccountStore store = new(Folder, Console.WriteLine);
        Password password = Password.Of("secret");
        for (int i = 0; i < Characters.Length; i++)
        {
            Character character = Add(store, i, password, Gold);
            if (i >= Guilds)
            {
                // Members begin in a guild, since the server limits how many can join per second.
                store.Entity(m_guilds[i - Guilds]).Get<Guild>().Members.Add(new() { Id = character.Id, Name = character.Name });
                character.Get<GuildMembership>().Guild = m_guilds[i - Guilds];
                continue;
            }
            long id = m_guilds[i] = store.NextId();
            Guild guild = store.Entity(id).Get<Guild>();
            (guild.Id, guild.Name, guild.TakesAll) = (id, "Guild" + i, i % 2 == 0);
            guild.Members.Add(new() { Id = character.Id, Name = character.Name, Grade = GuildMemberGrade_e.Master });
            character.Get<GuildMembership>().Guild = id;
            store.Entity(id).Get<GuildStorageState>().Items.Add(new() { Id = store.NextId(), MetaId = RealmHost.Potion, Count = Draughts });
        }
        store.Changes.Save();
    }

    /// <summary>Returns the test world without other sources of gold, and without bots, who would donate some.</summary>
    static GameData World()
    {
        GameData data = GuildWorld.Make();
        data.Find<character_meta.character_data>(RealmHost.Warrior)!.Sex = 0;
        guild_data rules = data.Find<guild_data>(52000001)!;
        rules.Level_infos.ForEach(level => (level.Max_member, level.Donation_count, level.Reward_count) = (6, 1000, short.MaxValue));
        foreach (buff_meta.BuffLevelData step in data.Find<buff_meta.buff_data>(GuildWorld.Skill)!.Level_data_list)
            (step.Guild_use_gold, step.Guild_levelup_gold, step.Duration_time) = (0, 0, 50);
        return data;
    }

    /// <summary>Runs the server in the process that is going to be killed.</summary>
    public static void Run(string folder)
    {
        using LocalRealm realm = Start(folder, World());
        Wait();
    }

    public override int Answered => m_answered;

    /// <summary>The number of donations, and of potions that were handed out from the guilds' storages.</summary>
    public (int Gifts, int Draughts) Done { get; private set; }

    /// <summary>Returns what is wrong in the saved data; empty if all is right.</summary>
    public override List<string> FindFaults()
    {
        List<string> faults = [.. m_oversteps];
        using AccountStore store = new(Folder, faults.Add);
        Character[] characters = [.. Characters.Select(id => store.FindCharacter(id)!)];
        Guild[] guilds = [.. m_guilds.Select(id => store.Entity(id).Get<Guild>())];
        long gold = characters.Sum(character => character.Gold) + guilds.Sum(guild => guild.Gold);
        if (gold != Gold * characters.Length)
            faults.Add($"There is {gold} gold instead of {Gold * characters.Length}.");
        long draughts =
            characters.Sum(character =>
                Inventory.CountOf(character, RealmHost.Potion) + character.Get<Inbox>().Letters.Sum(letter => letter.Items.Sum(item => item.Count)))
            + m_guilds.Sum(id => store.Entity(id).Get<GuildStorageState>().Items.Sum(item => item.Count));
        Done = (guilds.Sum(guild => guild.Members.Sum(member => member.Donations)),
            Draughts * Guilds - m_guilds.Sum(id => store.Entity(id).Get<GuildStorageState>().Items.Sum(item => item.Count)));
        if (draughts != Draughts * Guilds)
            faults.Add($"There are {draughts} draughts instead of {Draughts * Guilds}.");
        for (int i = 0; i < Guilds; i++)
        {
            if (guilds[i].Master?.Id != Characters[i] || guilds[i].Members.Count(member => member.Grade <= GuildMemberGrade_e.Master) != 1)
                faults.Add($"{guilds[i].Name} has lost its master.");
            if (guilds[i].Members.Count > 6)
                faults.Add($"{guilds[i].Name} has {guilds[i].Members.Count} people.");
            faults.AddRange(guilds[i].Members.Where(member => member.Contribution != member.Donations * 5)
                .Select(member => $"{member.Name} has given {member.Donations} times and contributed {member.Contribution}."));
        }
        foreach (Character character in characters)
        {
            long[] homes = [.. guilds.Where(guild => guild.Find(character.Id) is not null).Select(guild => guild.Id)];
            if (homes.Length > 1 || homes.FirstOrDefault() != character.Get<GuildMembership>().Guild)
                faults.Add($"{character.Name} says that he is in guild {character.Get<GuildMembership>().Guild}, but is in {string.Join(", ", homes)}.");
        }
        return faults;
    }

    protected override void Act(TestClient client, int self, Random random)
    {
        (Record wish, Id_e answer) = Wish(self, random, client);
        client.Send(wish);
        if (client.ExpectAny<sa_guild_command_result>(answer) is not null && self >= Guilds)
            Judge(self, wish);
        Interlocked.Increment(ref m_answered);
        client.Forget();
        // The server accepts ten requests per second from each client.
        Thread.Sleep(50);
    }

    /// <summary>Records an error if a plain member was granted something that only the master or a deputy may do.</summary>
    void Judge(int self, Record wish)
    {
        lock (m_oversteps)
        {
            if (wish is cq_guild_change_member_grade or cq_guild_storage_distributions or cq_guild_buff_use
                || (wish is cq_guild_accept or cq_guild_remove_member && !m_deputies.Contains(Characters[self])))
                m_oversteps.Add($"Player{self} was granted {wish.GetType().Name}.");
        }
    }

    /// <summary>Returns a random request and the id of its answer. Requests to leave aren't among them, so that every guild keeps its master.</summary>
    (Record Wish, Id_e Answer) Wish(int self, Random random, TestClient client)
    {
        long somebody = Characters[random.Next(Characters.Length)], somewhere = m_guilds[random.Next(Guilds)];
        const Id_e Result = Id_e.sa_guild_command_result;
        switch (random.Next(9))
        {
            case 0 or 1:
                return (new cq_guild_donation { Donate_type = money_type_e.gold, Value_count = random.Next(1, 4) }, Result);
            case 2 or 3:
                return (new cq_guild_apply { Guild_db_id = somewhere, Confirm = true }, Result);
            case 4:
                return (new cq_guild_accept { Player_db_id = somebody, Accept = random.Next(4) > 0 }, Result);
            case 5:
                return (new cq_guild_remove_member { Remove_player_db_id = somebody }, Result);
            case 6:
                lock (m_oversteps)
                    m_deputies.Add(somebody);
                GuildMemberGrade_e grade = random.Next(2) == 0 ? GuildMemberGrade_e.Normal : GuildMemberGrade_e.SemiMaster;
                return (new cq_guild_change_member_grade { Player_db_id = somebody, Grade = grade }, Result);
            case 7:
                client.Send(new cq_guild_storage());
                long stack = client.Expect<sa_guild_storage>().Items is [var first, ..] ? first.Item_db_id : 0;
                cq_guild_storage_distributions gifts = new()
                {
                    Distributions = [new() { Src_item_db_id = stack, Item_count = random.Next(1, 3), Dst_member_pc_db_id = somebody }],
                };
                return (gifts, Id_e.sa_guild_storage_distributions);
            default:
                return (new cq_guild_buff_use { Buff_meta_id = GuildWorld.Skill }, Id_e.sa_guild_buff_use);
        }
    }
}
