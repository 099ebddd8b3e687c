using System.Security.Cryptography;
using Ardo.Realm.Skills;
using Ardo.Realm.Social;
using ardo_msg_chatting;
using ardo_msg_define;
using character_meta;
using characterlevel_meta;
using item_meta;
using skill_meta;

namespace Ardo.Realm.Bots;

/// <summary>The characters of the bots, which make the world look populated. They go online and offline, answer whispers and accept friend requests.</summary>
public sealed partial class BotCharacters(GameServer server) : IFeature
{
    // s_stay is the length of an online or offline period; in each, a bot is online with a chance of 3 in 5. The other two are the minimum delays before a bot
    // answers a friend request and a whisper.
    static readonly TimeSpan s_stay = TimeSpan.FromMinutes(20), s_thought = TimeSpan.FromSeconds(20), s_breath = TimeSpan.FromSeconds(3);
    const int Stays = 5, Present = 3;

    // Groups of the starting equipment in the character table: outfits are 1 to Clothes, hairstyles Hair + 1 to Hair + Clothes. Each bot gets one of each, and
    // the group Common.
    const int Clothes = 4, Hair = 10, Common = 21;

    /// <summary>User id of the account that owns the bots. It is longer than any user id that a client can send, so nobody can log in to it.</summary>
    static readonly string s_household = "neighbours".PadRight(ardo_defineConstants.USER_ID_MAX_COUNT + 1, '.');

    bool m_isAwake;

    /// <summary>All bot characters; created on first access.</summary>
    public IReadOnlyList<Character> All => (server.Accounts.Find(s_household) ?? CreateAccount()).Characters;

    public void Register(RequestHandlers handlers) => server.Ticked += Live;

    public static bool IsBot(Character character) => character.Account?.UserId == s_household;

    /// <summary>Whether the bot is online now. Bots in parties or in the world always are.</summary>
    public bool IsOnline(Character character) => IsBot(character)
        && (IsOnline(character, StayAt(server.Now)) || server.Now < character.Get<BotVisitState>().Until || server.Get<Parties>().Of(character) is not null
            || server.Get<BotSpawner>().IsInWorld(character));

    public DateTime LastOnline(Character character)
    {
        long stay = StayAt(server.Now) - 1;
        while (!IsOnline(character, stay))
            stay--;
        DateTime end = new((stay + 1) * s_stay.Ticks, DateTimeKind.Utc), visit = character.Get<BotVisitState>().Until;
        return visit > end ? visit : end;
    }

    /// <summary>Answers a whisper after a short delay.</summary>
    internal void AnswerWhisper(Character neighbour, Character speaker, string text, SystemLanguage language)
    {
        BotVisitState visit = neighbour.Get<BotVisitState>();
        string[] words = text.AsSpan().ContainsAny('?', '？') ? ToQuestions : WhoIs(neighbour)?.Words ?? [];
        if (words.Length > 0)
        {
            string answer = words[visit.Words % words.Length];
            Plan(s_breath, () => Whisper(neighbour, speaker.Id, answer, language));
            visit.Words = (visit.Words + 1) % words.Length;
        }
    }

    /// <summary>Returns a copy of the bot at another level with suitable equipment. The copy isn't saved.</summary>
    public Character AtLevel(Character neighbour, int level)
    {
        Character other = Make(WhoIs(neighbour)!, server.Data.Find<character_data>(neighbour.MetaId)!, level);
        (other.Id, other.Account) = (neighbour.Id, neighbour.Account);
        return other;
    }

    static BotProfile? WhoIs(Character character) => Array.Find(s_who, who => who.Name == character.Name);

    static long StayAt(DateTime time) => time.Ticks / s_stay.Ticks;

    // Computed from the id and the time, so that the result is the same after a restart without being saved.
    static bool IsOnline(Character character, long stay) => new Random(HashOf(character.Id, stay)).Next(Stays) < Present;

    static int HashOf(long one, long other) => (int)((one * 7919) ^ (other * 104729));

    void Plan(TimeSpan wait, Action action) => server.Scheduler.After(wait * (1 + server.Random.NextDouble()), action);

    void Live()
    {
        if (m_isAwake)
            return;
        m_isAwake = true;
        // Answer the friend requests that were still open when the realm was last stopped.
        foreach (Character neighbour in server.Accounts.Find(s_household)?.Characters ?? [])
            neighbour.Get<FriendList>().Asked.ForEach(other => AnswerFriendRequest(neighbour, other));
    }

    /// <summary>Accepts a friend request after a short delay. The bot comes online for this if necessary.</summary>
    internal void AnswerFriendRequest(Character neighbour, long other) => Plan(s_thought, () =>
    {
        if (!neighbour.Get<FriendList>().Asked.Contains(other) || server.Accounts.FindCharacter(other) is not { } friend
            || server.Get<Friends>().Join(neighbour, friend) is not null)
            return;
        neighbour.Get<BotVisitState>().Until = server.Now + s_stay;
        if (WhoIs(neighbour) is { } who)
            Whisper(neighbour, other, who.Hello, SystemLanguage.Unknown);
    });

    void Whisper(Character neighbour, long to, string text, SystemLanguage language)
    {
        if (server.Accounts.FindCharacter(to) is not { } listener || server.PlayerOf(listener) is not { } player)
            return;
        player.Send(new sn_chatting
        {
            ChattingType = ChattingType_e.Whisper, Author = neighbour.Name, Target = listener.Name, Contents = text, Language = language,
            Character_meta_id = neighbour.MetaId, Pc_level = (short)neighbour.Level,
            Unit_instant_id = server.Get<PartyBots>().Of(neighbour)?.Avatar.Id ?? 0, Send_time = server.Now.Ticks, Color = "", Color_box = "",
        });
    }

    Account CreateAccount()
    {
        // A random hash that belongs to no password, so nobody can log in.
        Account household = server.Accounts.Add(s_household, new() { Hash = Convert.ToBase64String(RandomNumberGenerator.GetBytes(32)), Iterations = 1 });
        foreach (BotProfile who in s_who)
        {
            // A player may have a character with this name already.
            if (!server.Accounts.IsNameTaken(who.Name)
                && server.Data.Rows<character_data>().Values.FirstOrDefault(kind => kind.Open && kind.JobType == who.Job && kind.Sex == who.Sex) is { } kind)
                server.Accounts.Add(household, Make(who, kind, who.Level));
        }
        return household;
    }

    Character Make(BotProfile who, character_data kind, int level)
    {
        (int clothes, int hair) = (1 + (who.Level % Clothes), Hair + 1 + (who.Name.Length % Clothes));
        Character character = new()
        {
            Name = who.Name, MetaId = kind.Meta_id, Level = level, Exp = server.Data.Find<characterlevel_data>(level - 1)?.MaxExp ?? 0,
            HairColor = (short)kind.HairColor, EyeColor = (short)kind.EyeColor, SkinColor = (short)kind.SkinColor,
            DefaultEquips =
                [.. (kind.Select_equips ?? []).Where(choice => choice.Group_num == clothes || choice.Group_num == hair || choice.Group_num == Common)
                .Select(choice => choice.Item_meta_id)],
        };
        character.Get<Progression.ProfileState>().Introduction = who.About;
        StartPosition.Put(character, server.Data);
        StartingKit.Give(character, kind, server.Data, server.Accounts.NextId);
        Dress(character, kind);
        Learn(character);
        character.Hp = Stats.MaxHp(character, server.Data);
        return character;
    }

    /// <summary>Raises the bot's skills with the skill points of its level, the cheapest upgrade first.</summary>
    void Learn(Character character)
    {
        int points = SkillPoints.ForWeapons * (character.Level - 1);
        while (character.Skills.Select(skill => (Skill: skill, Price: NextStep(skill, character.Level))).Where(step => step.Price > 0)
            .OrderBy(step => step.Price).FirstOrDefault() is { Skill: { } next, Price: var price } && price <= points)
        {
            points -= price;
            next.Level++;
        }
    }

    /// <summary>Returns the price of a skill's next upgrade; 0 if there is none at this level.</summary>
    int NextStep(Skill skill, int level) =>
        server.Data.Find<skill_data>(skill.MetaId) is { SkillType: SkillType_e.Active or SkillType_e.Special, SkillLevels: { } steps } row
            && skill.Level < steps.Count && steps[skill.Level].RequireLevel <= level
            ? (int)SkillCosts.Of(row, skill.Level, skill.Level + 1).Amount : 0;

    /// <summary>Equips the bot with gear that is typical for its level.</summary>
    void Dress(Character character, character_data kind)
    {
        foreach (int slot in EquipSlots.Gear)
        {
            item_data? best = server.Data.Rows<item_data>().Values
                .Where(row => EquipSlots.Fits(slot, row) && row.Use_limit_level <= character.Level && row.Grade <= ItemGrade_e.Rare
                    && (row.JobType == kind.JobType || row.JobType == JobType_e.All)
                    && (row.Equip_type != EquipType_e.Weapon
                        || Weapons.KindOf(row.Meta_id, server.Data) == (slot == (int)EquipSlot_e.Weapon2 ? kind.Weapon_type2 : kind.Weapon_type1)))
                .MaxBy(row => row.Use_limit_level);
            if (best is null)
                continue;
            Item item = new() { Id = server.Accounts.NextId(), MetaId = best.Meta_id, Count = 1 };
            character.Items.Add(item);
            character.Equips[slot] = item.Id;
        }
    }
}
