/*
 * Sends skill requests to a running realm as a client would, then compares the answers, refusals
 * and messages with the character's state on the server. The constructor adds a small set of
 * skills, jobs, souls and union skills, and the expected numbers follow from those rows. Most
 * tests log in through Play with a level, which sets that level and enters the zone again so that
 * the points for it are there. Changes to a character are made inside Game.Do, while requests go
 * through the test client. Steps builds the rows of a skill's levels, and Raise and Lay build the
 * two requests that are used most.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Quests;
using Ardo.Realm.Rules;
using Ardo.Realm.Skills;
using Ardo.Realm.World;
using Ardo.Wire;
using ability_meta;
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_quest;
using ardo_msg_skill;
using buff_meta;
using changejob_meta;
using character_meta;
using money_meta;
using result_code;
using skill_meta;
using soul_meta;
using unionskill_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>Skills of a character: learning, raising, slots, job changes, soul skills and union skills.</summary>
public sealed class SkillTests : WorldHost
{
    /// <summary>
    /// Ids of the rows that the constructor adds. Numbers may repeat between tables, as with
    /// Captain and Hearth, which are both 1, because a row is looked up by its type together with
    /// its id. SoulQuest is just an id that tests put into DoneQuests.
    /// </summary>
    const int Cut = 910, Great = 911, Wide = 912, Deep = 913, Call = 920, Soul = 930, Captain = 1, Smith = 3, Widow = 4, SoulQuest = 77, Hearth = 1, Song = 2;

    /// <summary>
    /// xUnit creates the class anew for each test, so this runs before each one, and a test can add
    /// rows of its own afterwards. A job turns a skill of its NormalSkillList into one of its
    /// ExSkillList, so Cut becomes Wide under Captain and Deep under Smith.
    /// </summary>
    public SkillTests()
    {
        GameData data = Host.Settings.Data!;
        character_data warrior = data.Find<character_data>(RealmHost.Warrior)!;
        (warrior.Role1, warrior.Role2, warrior.Weapon_type1, warrior.Weapon_type2) = (Role_e.Tanker, Role_e.Dealer, WeaponType_e.Longsword, WeaponType_e.Ax);
        // The order matters: Slash and Cut are both active longsword skills and get slots 1 and 2
        // in this order, which the slot and job tests rely on. Wide and Deep are left out because
        // a job change has to bring them.
        warrior.Initial_skills = [RealmHost.Slash, Cut, Great, Call];
        data.With(
            new skill_data
            {
                Meta_id = RealmHost.Slash, SkillType = SkillType_e.Active, Weapon_type = WeaponType_e.Longsword,
                SkillLevels = Steps(RequireType_e.SkillPointBasic, 3),
            },
            new skill_data
            {
                Meta_id = Cut, SkillType = SkillType_e.Active, Weapon_type = WeaponType_e.Longsword, SkillLevels = Steps(RequireType_e.SkillPointBasic, 4),
            },
            new skill_data
            {
                Meta_id = Great, SkillType = SkillType_e.Special, Weapon_type = WeaponType_e.Longsword, LevelLimit = 8,
                SkillLevels = Steps(RequireType_e.SkillPointBasic, 2),
            },
            new skill_data
            {
                Meta_id = Wide, SkillType = SkillType_e.Active, Weapon_type = WeaponType_e.Longsword, SkillLevels = Steps(RequireType_e.SkillPointBasic, 4),
            },
            new skill_data
            {
                Meta_id = Deep, SkillType = SkillType_e.Active, Weapon_type = WeaponType_e.Longsword, SkillLevels = Steps(RequireType_e.SkillPointBasic, 4),
            },
            new skill_data
            {
                Meta_id = Call, SkillType = SkillType_e.RoleGeneral, Role_type = Role_e.Dealer, SkillLevels = Steps(RequireType_e.SkillPointAttack, 2),
            },
            new skill_data
            {
                Meta_id = Soul, SkillType = SkillType_e.Soul,
                SkillLevels =
                [
                    new() { RequireType1 = RequireType_e.GOLD, RequireValue1 = 40, Levelup_rate = 10_000 },
                    new() { RequireType1 = RequireType_e.GOLD, RequireValue1 = 40 },
                    new(),
                ],
            },
            new changejob_data
            {
                Meta_id = Captain, JobType = JobType_e.Warrior, ChangeJob_NeedLevel = 10, ChangeJob_NeedSkillPoint = 5,
                ReChangeJob_NeedPrice_type = money_type_e.diamond, ReChangeJob_NeedPrice_value = 30, NormalSkillList = [Cut],
                ExSkillList = [new() { Exskill_meta_id = Wide, NeedLevel = 12, NeedSkillLevel = 3 }],
            },
            new changejob_data { Meta_id = 2, JobType = JobType_e.Archer },
            new changejob_data
            {
                Meta_id = Smith, JobType = JobType_e.Warrior, ReChangeJob_NeedPrice_type = money_type_e.diamond, ReChangeJob_NeedPrice_value = 30,
                NormalSkillList = [Cut], ExSkillList = [new() { Exskill_meta_id = Deep }],
            },
            new changejob_data { Meta_id = Widow, JobType = JobType_e.Warrior, Sex = sex_e.female },
            new soul_data { Meta_id = 1, Skill_meta_id = Soul, Quest_meta_id = SoulQuest },
            new unionskill_data { Meta_id = Hearth, Unionskill_openlevel = 10, Unionskill_equiplevel = 5, Cost_type = money_type_e.gold, Cost_value = 45 },
            new unionskill_data { Meta_id = Song, Unionskill_openlevel = 50 });
    }

    /// <summary>A new character hasn't chosen a role yet, so it has its first one from the beginning, with that role's passive skills.</summary>
    [Fact]
    public void A_new_character_is_as_strong_as_its_first_role_makes_it()
    {
        // Calm leads to buff 9, and that buff to the ability Bonus. The rows and the entry in
        // Initial_skills have to exist before Play, because the character gets its first skills
        // there.
        const int Calm = 921, Bonus = 7102;
        GameData data = Host.Settings.Data!;
        data.Find<character_data>(RealmHost.Warrior)!.Initial_skills.Add(Calm);
        data.With(
            new skill_data
            {
                Meta_id = Calm, SkillType = SkillType_e.RolePassive, Role_type = Role_e.Tanker, Passive_buff_infos = [new() { Passive_buff_meta_id = 9 }],
            },
            new buff_data { Meta_id = 9, Level_data_list = [new() { Level = 1, Ability_meta_id = Bonus }] },
            new ability_data { Meta_id = Bonus, AbilityType01 = StatType_e.MaxHp_Base, Value01 = 50 });
        using TestClient anna = Play("Anna", out CharacterInfo2 self);
        // The base of 800 and the 50 of Bonus. Tanker is the warrior's Role1 and the client hasn't
        // asked for a role, so a result of 800 would mean that the passive skill waits for a
        // choice.
        Assert.Equal(850, Variables(self)[SyncVar.UNIT_MAXHP]);
    }

    /// <summary>
    /// At level 12 there are 3 basic points for each of the 11 levels after the first, 33 in all,
    /// and one point per role for each level above 9, which makes 3.
    /// </summary>
    [Fact]
    public void Levels_bring_points_once_and_steps_cost_them_after_the_answer()
    {
        using TestClient anna = Play(level: 12, out Character character);
        Assert.Equal(33, Points(character, money_type_e.skillpoint_basic));
        Assert.Equal(3, Points(character, money_type_e.skillpoint_defense));
        Assert.Equal(3, Points(character, money_type_e.skillpoint_attack));
        // Entering a zone settles the points, so this second entry would give more than 33 if
        // levels were paid for twice.
        EnterZone(anna, 0);
        Assert.Equal(33, Points(character, money_type_e.skillpoint_basic));

        // Clears what arrived while entering, so that the first two matching messages are results
        // of the raise. The answer has to come before the unit's update, and Take(2) ignores later
        // updates.
        anna.Forget();
        anna.Tell(Raise(Cut, 3));
        Assert.Equal([Id_e.sa_skill_levelup, Id_e.sn_zone_update_unit],
            anna.Arrived.Where(id => id is Id_e.sa_skill_levelup or Id_e.sn_zone_update_unit).Take(2));
        // Each row holds the price of leaving its level, so going from 1 to 3 costs rows 1 and 2.
        // The 3 points of row 3 aren't due yet.
        Assert.Equal(33 - 1 - 2, Points(character, money_type_e.skillpoint_basic));
        // A reset gives the 3 spent points back and returns Cut to level 1, not 0. After that
        // nothing is raised any more, so a second reset is refused.
        anna.Ask<sa_skill_reset>(new cq_skill_reset());
        Assert.Equal((33L, 1), (Points(character, money_type_e.skillpoint_basic), character.Skills.Find(skill => skill.MetaId == Cut)!.Level + 0));
        Assert.Equal(ResultCode_e.SKILL_RESET_LEVEL1, anna.Refused<sa_skill_reset>(new cq_skill_reset()));
    }

    /// <summary>The last foe of a hunt often brings the new level, too.</summary>
    [Fact]
    public void A_level_brings_its_points_at_once_even_if_a_quest_changes_at_the_same_moment()
    {
        using TestClient anna = Play(level: 12, out Character character);
        // The level rises and the quests are refreshed within one call, so the refresh already
        // sees level 13 before its points are paid. They must still arrive: 12 levels with 3
        // points each make 36.
        Game.Do(() =>
        {
            character.Level++;
            Game.Get<QuestTracker>().Refresh(AvatarOf("Anna"));
        });
        Pass(1);
        Assert.Equal(36, Points(character, money_type_e.skillpoint_basic));
    }

    [Fact]
    public void High_levels_bring_what_all_skills_cost_also_to_characters_of_an_older_version()
    {
        using TestClient anna = Play(level: 9, out Character character);
        // Weapon points grow by 3 a level and stay at 129 from level 44 on, which is 3 for each of
        // 43 levels. Role points are the level minus 9 up to 44, so 35 there. Level 45 brings two
        // at once, and level 60 has 57, which is 22 points in 16 levels. The level stands in both
        // tuples so that a failure shows which row broke.
        foreach ((int level, long weapons, long role) in ((int, long, long)[])[(9, 24, 0), (44, 129, 35), (45, 129, 37), (60, 129, 57)])
        {
            Game.Do(() => character.Level = level);
            EnterZone(anna, 0);
            Assert.Equal((level, weapons, role), (level, Points(character, money_type_e.skillpoint_basic), Points(character, money_type_e.skillpoint_attack)));
        }

        // The older version gave points for weapons with all levels, and never two for a role.
        Game.Do(() =>
        {
            // Sets up the older state at level 60: 177 is 3 points for each of 59 levels, 51 is
            // one for each level above 9, and no second points are on record.
            character.Get<SkillState>().SecondPoints = 0;
            Dictionary<money_type_e, int> points = character.Get<Currencies>().Amounts;
            (points[money_type_e.skillpoint_basic], points[money_type_e.skillpoint_attack]) = (177, 51);
        });
        // The first entry adds the 6 missing second points, 51 + 6 = 57, and leaves the 177 alone
        // although a new character would have 129. The second entry shows that the 6 aren't added
        // again.
        for (int time = 0; time < 2; time++)
        {
            EnterZone(anna, 0);
            Assert.Equal((177L, 57L), (Points(character, money_type_e.skillpoint_basic), Points(character, money_type_e.skillpoint_attack)));
        }
    }

    /// <summary>
    /// At level 4 there are 9 basic points and none for roles. Wide and Soul aren't owned, and Cut
    /// starts at 1 and ends at 4. Raising Cut to 4 would cost 6 points, which are there, but its
    /// later rows need levels 6 and 8. Both rows of Great are within reach, so its LevelLimit of 8
    /// is what holds it back. The cast in Raise turns int.MinValue into 0, a level below the first.
    /// </summary>
    [Fact]
    public void Steps_that_a_character_cant_take_are_refused()
    {
        using TestClient anna = Play(level: 4, out Character character);
        (int Skill, int Level, ResultCode_e Code)[] cases =
        [
            (Wide, 2, ResultCode_e.SKILL_LEVELUP_INTERNAL), (Cut, 1, ResultCode_e.SKILL_LEVELUP_INTERNAL), (Cut, 5, ResultCode_e.SKILL_LEVELUP_INTERNAL),
            (Cut, int.MinValue, ResultCode_e.SKILL_LEVELUP_INTERNAL),
            (Cut, 4, ResultCode_e.SKILL_LEVELUP_LEVEL), (Great, 2, ResultCode_e.SKILL_LEVELUP_LEVEL), (Call, 2, ResultCode_e.SKILL_LEVELUP_MONEY),
            (Soul, 2, ResultCode_e.SKILL_LEVELUP_INTERNAL),
        ];
        foreach ((int skill, int level, ResultCode_e code) in cases)
            Assert.Equal((skill, code), (skill, anna.Refused<sa_skill_levelup>(Raise(skill, level))));
        // A refusal must not leave part of a raise behind, such as the first step of Cut on its
        // way to level 4.
        Assert.All(character.Skills, skill => Assert.Equal(1, skill.Level));
    }

    [Fact]
    public void Skills_lie_where_they_may_and_change_places()
    {
        using TestClient anna = Play(level: 12, out Character character);
        int first = (int)SKILL_DECK_e.DECK1_ROLE1_ITEM1;
        Assert.Equal((2, 1), (SlotOf(Cut, first), SlotOf(RealmHost.Slash, first)));
        // Laying a skill on a taken slot swaps the two: Cut goes from 2 to 1 and Slash from 1 to
        // 2, so neither skill loses its place.
        anna.Ask<sa_skill_equip>(Lay(Cut, SKILL_DECK_e.DECK1_ROLE1_ITEM1, 1));
        Assert.Equal((1, 2), (SlotOf(Cut, first), SlotOf(RealmHost.Slash, first)));
        (int Skill, SKILL_DECK_e Deck, int Slot)[] cases =
        [
            (Cut, SKILL_DECK_e.DECK1_ROLE1_ITEM1, 7), (Cut, SKILL_DECK_e.DECK1_ROLE1_ITEM2, 1), (Cut, SKILL_DECK_e.DECK2_ROLE1_ITEM1, 1),
            (Call, SKILL_DECK_e.DECK1_ROLE1_ROLE, 1), (Wide, SKILL_DECK_e.DECK1_ROLE1_ITEM1, 1), (Cut, (SKILL_DECK_e)99, 1),
        ];
        // In turn: a slot out of range, the deck of the other weapon, a deck that isn't open yet,
        // a skill of the second role in the first role's deck, a skill that isn't owned, and an
        // unknown deck. The exact code is left open here; it just mustn't be SUCCESS.
        foreach ((int skill, SKILL_DECK_e deck, int slot) in cases)
            Assert.NotEqual(ResultCode_e.SUCCESS, anna.Refused<sa_skill_equip>(Lay(skill, deck, slot)));

        cq_skill_deck_slot_change second = new() { Deck_slot = 2 };
        Assert.Equal(ResultCode_e.SKILL_DECK_SLOT_OPEN_YET, anna.Refused<sa_skill_deck_slot_change>(second));
        anna.Ask<sa_skill_deck_slot_open>(new cq_skill_deck_slot_open { Deck_slot = 2 });
        // The new deck begins as a copy of the first one.
        int other = (int)SKILL_DECK_e.DECK2_ROLE1_ITEM1;
        Assert.Equal((1, 2), (SlotOf(Cut, other), SlotOf(RealmHost.Slash, other)));
        Assert.Equal(ResultCode_e.SKILL_DECK_SLOT_OPEN_ALREADY, anna.Refused<sa_skill_deck_slot_open>(new cq_skill_deck_slot_open { Deck_slot = 2 }));
        anna.Ask<sa_skill_deck_slot_change>(second);
        anna.Ask<sa_skill_character_role_change>(new cq_skill_character_role_change { Character_role_type = Role_e.Dealer });
        // The warrior's roles are Tanker and Dealer, so Supporter is refused and the Dealer chosen
        // before stays.
        Assert.Equal(ResultCode_e.SKILL_INVALID_ROLE_CHANGE,
            anna.Refused<sa_skill_character_role_change>(new cq_skill_character_role_change { Character_role_type = Role_e.Supporter }));
        // These values come from a new zone entry, so the choices have to be kept with the
        // character and not merely answered. With decks 1 and 2 open and deck 2 in use, the open
        // value is 3 and the current one 2.
        Dictionary<SyncVar, int> self = Variables(EnterZone(anna, 0).Self);
        Assert.Equal((2, 3, (int)Role_e.Dealer), (self[SyncVar.PC_SKILL_CURRENT_DECK], self[SyncVar.PC_SKILL_OPEN_DECK], self[SyncVar.PC_ROLE]));

        int SlotOf(int skill, int deck) => character.Skills.Find(one => one.MetaId == skill)!.Slots[deck];
    }

    [Fact]
    public void Job_change_replaces_skills_for_good()
    {
        using TestClient anna = Play(level: 12, out Character character);
        cq_change_job wish = new() { Changejob_meta_id = Captain };
        cq_change_job_skill_info open = new() { Skill_meta_id = Cut };
        // Level 12 is enough, but the 33 unspent points don't count towards the required 5.
        // Raising Cut to 4 below spends 1 + 2 + 3 = 6 and so meets the condition.
        Assert.Equal(ResultCode_e.CHANGEJOB_CONDITION_ERROR, anna.Refused<sa_change_job>(wish));
        Assert.Equal(ResultCode_e.CHANGEJOB_JOB_ERROR, anna.Refused<sa_change_job>(new cq_change_job { Changejob_meta_id = 2 }));
        // Without a job there is nothing that Cut could turn into yet.
        Assert.Equal(ResultCode_e.CHANGEJOB_CONDITION_ERROR, anna.Refused<sn_change_job_skill_info>(open));
        anna.Ask<sa_skill_levelup>(Raise(Cut, 4));
        anna.Ask<sa_change_job>(wish);
        Assert.Equal(ResultCode_e.CHANGEJOB_JOB_ERROR, anna.Refused<sa_change_job>(wish));
        anna.Send(open);
        Assert.Equal(Wide, Assert.Single(anna.Expect<sn_change_job_skill_info>().Change_job_skill_infos).Des_skill_meta_id);
        Skill wide = character.Skills.Find(skill => skill.MetaId == Wide)!;
        // Wide takes over level 4 and slot 2 from Cut, so the points spent on Cut aren't lost with
        // it.
        Assert.Equal((4, 2), (wide.Level, wide.Slots[(int)SKILL_DECK_e.DECK1_ROLE1_ITEM1]));

        // Cut is one of the warrior's initial skills, so a new login must not hand it out again
        // once Wide has taken its place.
        anna.Dispose();
        using TestClient again = Play("Anna", character.Id);
        Assert.DoesNotContain(Cut, character.Skills.Select(skill => skill.MetaId));
    }

    /// <summary>The skill keeps its level and its slot, whichever job it belongs to.</summary>
    [Fact]
    public void Another_job_costs_diamonds_and_gives_the_replaced_skills_back()
    {
        using TestClient anna = Play(level: 12, out Character character);
        // The first job is free and leaves the 40 as they are. The change to Smith costs 30, and
        // the remaining 10 are too few for a third change.
        Game.Do(() => character.Diamond = 40);
        // Widow is a Warrior job without conditions on level or points, so its Sex is the reason
        // for this refusal.
        Assert.Equal(ResultCode_e.CHANGEJOB_JOB_ERROR, anna.Refused<sa_change_job>(new cq_change_job { Changejob_meta_id = Widow }));
        anna.Ask<sa_skill_levelup>(Raise(Cut, 4));
        anna.Ask<sa_change_job>(new cq_change_job { Changejob_meta_id = Captain });
        anna.Ask<sn_change_job_skill_info>(new cq_change_job_skill_info { Skill_meta_id = Cut });
        Assert.Equal(40, character.Diamond);
        anna.Ask<sa_change_job>(new cq_change_job { Changejob_meta_id = Smith });
        // Taking Smith first undoes what Captain replaced: the message names Wide as the source
        // and Cut as the result. Cut can then become Deep, still with level 4 and slot 2.
        change_job_skill_info back = Assert.Single(anna.Expect<sn_change_job_skill_info>().Change_job_skill_infos);
        Assert.Equal((Wide, Cut, 10), (back.Sour_skill_meta_id, back.Des_skill_meta_id, character.Diamond));
        anna.Ask<sn_change_job_skill_info>(new cq_change_job_skill_info { Skill_meta_id = Cut });
        Skill deep = character.Skills.Find(skill => skill.MetaId == Deep)!;
        Assert.Equal((4, 2), (deep.Level, deep.Slots[(int)SKILL_DECK_e.DECK1_ROLE1_ITEM1]));
        Assert.Equal(ResultCode_e.NOT_ENOUGH_MONEY, anna.Refused<sa_change_job>(new cq_change_job { Changejob_meta_id = Captain }));
        Assert.Equal((Smith, 10), (character.Get<SkillState>().Job, character.Diamond));
    }

    [Fact]
    public void Souls_come_with_their_quest_and_failures_cost_no_step()
    {
        using TestClient anna = Play(level: 12, out Character character);
        // A soul is worn by laying it on deck MAX with slot 0. Before its quest the character
        // doesn't have it, so the same request is refused first and accepted later.
        cq_skill_equip wear = Lay(Soul, SKILL_DECK_e.MAX, 0);
        Assert.Equal(ResultCode_e.SKILL_EQUIP_SKILL_META_ID, anna.Refused<sa_skill_equip>(wear));
        Game.Do(() =>
        {
            character.DoneQuests.Add(SoulQuest);
            character.Gold = 100;
        });
        anna.Ask<sa_skill_equip>(wear);
        Assert.Equal(Soul, character.Get<SkillState>().Soul);
        // Row 1 has a rate of 10,000, a sure success. Row 2 has no rate, so the next try fails: it
        // is answered normally, but the level stays 2. Both tries cost 40 gold, 100 - 40 - 40 =
        // 20, and the third is refused because 20 is too little.
        Assert.Equal(2, anna.Ask<sa_skill_levelup>(Raise(Soul, 2)).ResultSkillLevel);
        Assert.Equal(2, anna.Ask<sa_skill_levelup>(Raise(Soul, 3)).ResultSkillLevel);
        Assert.Equal(20, character.Gold);
        Assert.Equal(ResultCode_e.SKILL_LEVELUP_ITEM, anna.Refused<sa_skill_levelup>(Raise(Soul, 3)));
    }

    /// <summary>The character gets a soul when the soul's quest starts, and its permanent bonus counts from then on.</summary>
    [Fact]
    public void A_soul_makes_stronger_as_soon_as_its_quest_begins()
    {
        const int First = 1, Second = 2, Ember = 931, Strong = 70;
        Game.Data.With(
            new ability_data { Meta_id = Strong, AbilityType01 = StatType_e.MaxHp_Base, Value01 = 10 },
            new buff_data { Meta_id = Strong, Level_data_list = [new() { Level = 1, Ability_meta_id = Strong }] },
            new skill_data { Meta_id = Ember, SkillType = SkillType_e.Soul, Passive_buff_infos = [new() { Passive_buff_meta_id = Strong }] },
            new soul_data { Meta_id = Ember, Skill_meta_id = Ember, Quest_meta_id = First },
            new soul_data { Meta_id = Ember + 1, Skill_meta_id = Ember, Quest_meta_id = Second });
        using TestClient anna = Play("Anna");
        anna.Expect<sn_quest_start>();
        Avatar avatar = AvatarOf("Anna");
        // 800 and the 10 of the first soul, whose quest has started but isn't done yet.
        Assert.Equal(810, Game.Read(() => avatar.MaxHp));
        Game.Do(() =>
        {
            Game.ReportDeed(avatar, QuestCategory_e.Hunt, 300, 1);
            Game.Get<QuestTracker>().Pay(avatar, First);
        });
        // Paying for First leads on to Second and its soul. Both souls have the skill Ember, and
        // the bonus counts for each of them: 800 + 10 + 10.
        Assert.Equal(820, Game.Read(() => avatar.MaxHp));
    }

    [Fact]
    public void A_soul_that_is_changed_while_the_spirit_burns_helps_no_longer()
    {
        // The buffs get the ids 70 + 932 = 1002 and 70 + 931 = 1001, so an effect tells which soul
        // it comes from. Both souls belong to SoulQuest and become available together.
        const int Ember = 931, Flame = 932, Gift = 70;
        foreach (int soul in (ReadOnlySpan<int>)[Flame, Ember])
        {
            int gift = Gift + soul;
            Game.Data.With(
                new buff_data { Meta_id = gift, Check_spirit = true, Level_data_list = [new() { Level = 1, Duration_time = 20_000 }] },
                new skill_data { Meta_id = soul, SkillType = SkillType_e.Soul, Passive_buff_infos = [new() { Passive_buff_meta_id = gift }] },
                new soul_data { Meta_id = soul, Skill_meta_id = soul, Quest_meta_id = SoulQuest });
        }
        using TestClient anna = Play(level: 12, out Character character);
        Game.Do(() =>
        {
            character.DoneQuests.Add(SoulQuest);
            Avatar avatar = Assert.Single(Game.Players).Avatar!;
            avatar.Spirit.Gain(avatar, 10);
            avatar.Spirit.Activate(avatar);
        });
        foreach (int soul in (ReadOnlySpan<int>)[Flame, Ember])
        {
            anna.Ask<sa_skill_equip>(Lay(soul, SKILL_DECK_e.MAX, 0));
            Pass(0.5);
            int[] effects = Game.Read<int[]>(() => [.. Game.Players.Single().Avatar!.Buffs.Select(buff => buff.Row.Meta_id)]);
            // The whole list is compared, so in the second round a buff left over from Flame would
            // fail the test. Its Duration_time doesn't end it within these short waits; the change
            // of souls has to.
            Assert.Equal([Gift + soul], effects);
        }
    }

    [Fact]
    public void Union_skill_is_learned_once_and_equipped_from_its_level()
    {
        using TestClient anna = Play(level: 12, out Character character);
        cq_unionskill_open learn = new() { Unionskill_meta_id = Hearth };
        cq_unionskill_equip wear = new() { Unionskill_meta_id = Hearth };
        Assert.Equal(ResultCode_e.UNIONSKILL_DO_NOT_OPEN, anna.Refused<sa_unionskill_equip>(wear));
        Assert.Equal(ResultCode_e.UNIONSKILL_OPENLEVEL_LIMIT, anna.Refused<sa_unionskill_open>(new cq_unionskill_open { Unionskill_meta_id = Song }));
        anna.Ask<sa_unionskill_open>(learn);
        // The character starts with 50 gold and Hearth costs 45. The refused Song, which needs
        // level 50, has taken nothing.
        Assert.Equal(5, character.Gold);
        Assert.Equal(ResultCode_e.UNIONSKILL_ALREADY_OPEN, anna.Refused<sa_unionskill_open>(learn));
        anna.Ask<sa_unionskill_equip>(wear);
        sa_unionskill_info info = anna.Ask<sa_unionskill_info>(new cq_unionskill_info());
        Assert.Equal((12, Hearth, Hearth), (info.Sum_char_lv, Assert.Single(info.Equip_infos), Assert.Single(info.Open_infos)));
        // Hearth needs level 10 to be learned and 5 to be equipped. At level 4 it is still
        // learned, but the level is checked again at each equipping.
        Game.Do(() => character.Level = 4);
        Assert.NotEqual(ResultCode_e.SUCCESS, anna.Refused<sa_unionskill_equip>(wear));
    }

    [Fact]
    public void Lies_about_skills_trouble_nobody()
    {
        using TestClient anna = Play(level: 12, out _);
        // Each well-formed request is the pattern for one call of TellAll, and the test asserts
        // nothing itself. A new kind of skill request has to be added here to be covered.
        foreach (Ardo.Schema.Record honest in (ReadOnlySpan<Ardo.Schema.Record>)
        [
            Raise(Cut, 2), Lay(Cut, SKILL_DECK_e.DECK1_ROLE1_ITEM1, 1), new cq_skill_deck_slot_open { Deck_slot = 2 },
            new cq_skill_deck_slot_change { Deck_slot = 2 },
            new cq_change_job { Changejob_meta_id = Captain }, new cq_change_job_skill_info { Skill_meta_id = Cut },
            new cq_unionskill_open { Unionskill_meta_id = Hearth }, new cq_unionskill_equip(),
        ])
            MalformedRequests.TellAll(anna, honest);
    }

    /// <summary>
    /// Row n costs n points, and the rows need character levels 1, 4, 6 and 8. The first is an
    /// exception to step * 2, because a new character of level 1 already has its skills at level 1.
    /// </summary>
    static List<SkillLevelDamage> Steps(RequireType_e money, int count) =>
        [
            .. Enumerable.Range(1, count).Select(step => new SkillLevelDamage
            {
                Damage = 100 + step, RequireType1 = money, RequireValue1 = step, RequireLevel = step == 1 ? 1 : step * 2,
            }),
        ];

    /// <summary>
    /// The message holds the level as a short, so the cast keeps the low 16 bits of larger numbers.
    /// </summary>
    static cq_skill_levelup Raise(int skill, int level) => new() { SkillMetaId = skill, TargetLevel = (short)level };

    static cq_skill_equip Lay(int skill, SKILL_DECK_e deck, int slot) =>
        new() { Skill_equip_slot_info = new() { Skill_meta_id = skill, Skill_deck = deck, Skill_slot = (sbyte)slot } };

    static long Points(Character character, money_type_e type) => Wallet.AmountOf(character, type);

    /// <summary>
    /// Logs in as Anna, sets the level on the server and enters the zone again, which pays the
    /// points for that level before the test reads them. The local variable found is needed because
    /// a lambda can't capture an out parameter.
    /// </summary>
    TestClient Play(int level, out Character character)
    {
        TestClient client = Play("Anna");
        Character? found = null;
        Game.Do(() =>
        {
            found = Game.Accounts.FindCharacter("Anna");
            found!.Level = level;
        });
        character = found!;
        EnterZone(client, 0);
        return client;
    }
}
