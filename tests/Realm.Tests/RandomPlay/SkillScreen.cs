/*
 * Models the skills that a client shows, makes random requests to raise, equip and reset them, and
 * compares the result with the realm. Prepare sets the character's level and empties its points,
 * Enter builds m_skills from the class and the realm's list, and Take applies the answers to it.
 * The requests choose from m_skills, so they find nothing before Enter. Enter also reads the job
 * from JobScreen, which must know it by then.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Rules;
using Ardo.Realm.Skills;
using Ardo.Realm.Social;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg_area;
using ardo_msg_skill;
using changejob_meta;
using character_meta;
using characterlevel_meta;
using money_meta;
using skill_meta;
using soul_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>Skills with their levels and slots, the decks, the role and the souls. Characters begin at any level and gain others.</summary>
sealed class SkillScreen(RandomPlayer player) : ScreenPart(player)
{
    /// <summary>
    /// A deck number combines these as (deck * Roles + role) * ColumnsOfRole + column, which gives
    /// 3 * 2 * 3 = 18 numbers from 0 to 17. Columns 0 and 1 are for the two weapons, and RoleColumn
    /// is the last one.
    /// </summary>
    const int LowestLevel = 5, Decks = 3, Roles = 2, ColumnsOfRole = 3, RoleColumn = 2;

    /// <summary>
    /// Compare looks up both roles of the class without a fallback, so each role that a class can
    /// have needs an entry.
    /// </summary>
    static readonly Dictionary<Role_e, money_type_e> s_rolePoints = new()
    {
        [Role_e.Tanker] = money_type_e.skillpoint_defense, [Role_e.Dealer] = money_type_e.skillpoint_attack,
        [Role_e.Supporter] = money_type_e.skillpoint_support,
    };

    /// <summary>
    /// Holds normal skills and souls together. Replace puts the message's own objects in, and Take
    /// then changes them in place.
    /// </summary>
    List<Skillinfo> m_skills = [];

    public override IEnumerable<Deed> Deeds =>
    [
        new(8, () => Raise()),
        new(1, () => Log.OneIn(3) ? new cq_skill_reset() : null),
        new(6, Equip),
        new(1, () => new cq_skill_equip { Skill_equip_slot_info = new() { Skill_meta_id = AnySoul, Skill_deck = SKILL_DECK_e.MAX } }),
        new(2, RaiseSoul),
        new(1, () => new cq_skill_deck_slot_open { Deck_slot = Log.Random.Next(1, Decks + 1) }),
        new(3, () => new cq_skill_deck_slot_change { Deck_slot = Log.Random.Next(1, Decks + 1) }),
        new(3, () => new cq_skill_character_role_change { Character_role_type = AnyRole }),
        new(2, () => Do("gains experience", Learn)),
        new(1, () => Do("takes another role in a room", avatar => Play.Game.Get<SkillRequests>().TakeRole(avatar.Player, AnyRole))),
    ];

    public override IEnumerable<character_data> Classes => Data.Rows<character_data>().Values.Where(kind => kind.Open).OrderBy(kind => kind.Meta_id);

    GameData Data => Play.Game.Data;

    character_data Kind => Player.Class;

    /// <summary>
    /// Sorted, so that a random pick doesn't depend on the order of the table.
    /// </summary>
    IEnumerable<int> Souls => Data.Rows<soul_data>().Values.Select(soul => soul.Skill_meta_id).Order();

    int AnySoul => Log.Pick(Souls);

    Role_e AnyRole => Log.OneIn(2) ? Kind.Role1 : Kind.Role2;

    /// <summary>Gives the character a level and just the skill points that it brings.</summary>
    public override void Prepare(Character character)
    {
        // Next excludes its upper bound, so the + 1 lets the highest level be drawn.
        character.Level = Log.Random.Next(LowestLevel, Data.Config.characterlevel_max + 1);
        // MaxExp of the level below is where a level begins: level 20 starts with the MaxExp of
        // row 19. Without such a row it is 0.
        character.Exp = Data.Find<characterlevel_data>(character.Level - 1)?.MaxExp ?? 0;
        // Some are poor.
        money_type_e[] points = [money_type_e.skillpoint_basic, .. s_rolePoints.Values];
        // Paying the whole amount held brings it to zero. Points left from before would add to the
        // sum that Compare checks.
        foreach (money_type_e money in Log.OneIn(4) ? [.. points, money_type_e.gold, money_type_e.diamond] : points)
            Play.Game.Wallet.Pay(character, new Price(money, Wallet.AmountOf(character, money)));
    }

    /// <summary>Shows the skills of the character's class, with the levels and slots that the realm sends. Advanced skills replace normal ones.</summary>
    public override void Enter(CharacterInfo2 self)
    {
        changejob_data? job = Player.Part<JobScreen>().Job;
        // This list fixes which skills are known, all at level 1. Replace ignores others, so
        // whatever the realm tells about a skill outside it is dropped.
        m_skills = [.. Kind.Initial_skills.Where(IsInDecks).Concat(Souls).Select(id => new Skillinfo { Skill_meta_id = id, Skill_level_index = 1 })];
        foreach (Skillinfo told in self.Skillinfos)
        {
            // The two lists of a job run in parallel: an advanced skill at index 2 takes the place
            // of NormalSkillList[2]. Without a job the index is -1, and the skill replaces the
            // entry with its own id.
            int at = job?.ExSkillList.FindIndex(skill => skill.Exskill_meta_id == told.Skill_meta_id) ?? -1;
            Replace(at < 0 ? told.Skill_meta_id : job!.NormalSkillList[at], told);
        }
    }

    public override void Take(Record message)
    {
        switch (message)
        {
            case sn_skill_add { Info: { } added }:
                Replace(added.Skill_meta_id, added);
                break;
            case sa_skill_levelup answer:
                Find(answer.SkillMetaId)?.Skill_level_index = (short)answer.ResultSkillLevel;
                break;
            case sa_skill_reset:
                // Only levels go back to 1. Slots stay as they are, and souls keep their levels.
                m_skills.Where(skill => !Souls.Contains(skill.Skill_meta_id)).ToList().ForEach(skill => skill.Skill_level_index = 1);
                break;
            case sa_skill_equip { Skill_equip_slot_info_1: { Skill_slot: > 0 } place } when Find(place.Skill_meta_id) is { } skill:
                int deck = (int)place.Skill_deck;
                // Whichever skill holds the wanted slot in this deck gets the slot that the moved
                // one leaves, so this must come before the next line overwrites it. If A moves
                // from slot 2 to slot 4, where B is, B goes to 2.
                m_skills.Find(other => other.Equip_infos?[deck] == place.Skill_slot)?.Equip_infos[deck] = skill.Equip_infos[deck];
                skill.Equip_infos[deck] = place.Skill_slot;
                break;
            case sn_change_job_skill_info { Change_job_skill_infos: { } pairs }:
                // Only the id changes, so the new skill takes over level and slots of the old one.
                pairs.ForEach(pair => Find(pair.Sour_skill_meta_id)?.Skill_meta_id = pair.Des_skill_meta_id);
                break;
        }
    }

    /// <summary>Returns any of the shown skills that can be put into decks.</summary>
    public Skillinfo? Any(Func<skill_data, bool>? which = null) => Log.Pick(m_skills.Where(skill => IsInDecks(skill.Skill_meta_id)
        && which?.Invoke(Data.Find<skill_data>(skill.Skill_meta_id)!) != false));

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar)
    {
        // Each skill becomes a text of id, level and slots by deck: skill 101 at level 3 with the
        // slots 0, 2 and 0 reads "101 3 020".
        yield return new("skills", Fact.Set(m_skills.Where(skill => IsInDecks(skill.Skill_meta_id))
                .Select(skill => $"{skill.Skill_meta_id} {skill.Skill_level_index} {string.Join("", skill.Equip_infos ?? [])}")),
            Fact.Set(character.Skills.Where(skill => IsInDecks(skill.MetaId)).Select(skill => $"{skill.MetaId} {skill.Level} {string.Join("", skill.Slots)}")),
            Seconds: 0);
        foreach ((skill_data soul, int level) in Realm.Skills.Souls.Of(character, Data))
            yield return new($"soul {soul.Meta_id}", Find(soul.Meta_id)?.Skill_level_index, level, Seconds: 0);
        // The points are checked within the realm's own data: what the character holds plus what
        // its skills cost must equal what its paid level brings.
        Dictionary<money_type_e, long> spent = SkillCosts.Spent(character, Data, SkillType_e.Active, SkillType_e.RelateActive, SkillType_e.Special,
            SkillType_e.RoleGeneral, SkillType_e.RolePassive);
        SkillState book = character.Get<SkillState>();
        // Level 1 brings nothing, hence the - 1, and levels above WeaponsEnd add nothing more.
        int forWeapons = SkillPoints.ForWeapons * (Math.Min(book.PaidLevel, SkillPoints.WeaponsEnd) - 1);
        // RolesBegin itself counts, hence the + 1: a paid level equal to it gives 1 point, one
        // below gives 0. SecondPoints come on top, and both roles get the same sum.
        int forRoles = Math.Max(0, book.PaidLevel - SkillPoints.RolesBegin + 1) + book.SecondPoints;
        // The order must match that of the expected text below: weapons first, then the two roles.
        money_type_e[] all = [money_type_e.skillpoint_basic, s_rolePoints[Kind.Role1], s_rolePoints[Kind.Role2]];
        yield return new("skill points", string.Join(", ", all.Select(points => Wallet.AmountOf(character, points) + spent.GetValueOrDefault(points))),
            $"{forWeapons}, {forRoles}, {forRoles}", Seconds: 0);
    }

    /// <summary>
    /// A skill without a row counts as type 0. Types whose last slot is 0 can't be put into decks.
    /// </summary>
    bool IsInDecks(int skill) => SkillSlots.Of(Data.Find<skill_data>(skill)?.SkillType ?? 0).Last > 0;

    Skillinfo? Find(int skill) => m_skills.Find(known => known.Skill_meta_id == skill);

    /// <summary>
    /// Keeps the place in the list, and does nothing if the skill isn't known.
    /// </summary>
    void Replace(int skill, Skillinfo by)
    {
        if (Find(skill) is { } known)
            m_skills[m_skills.IndexOf(known)] = by;
    }

    /// <summary>Raises a skill by one level, or as far as the character's level and points allow.</summary>
    public cq_skill_levelup? Raise(Func<skill_data, bool>? which = null)
    {
        if (Any(which) is not { } skill || Data.Find<skill_data>(skill.Skill_meta_id) is not { SkillLevels: { } steps } row)
            return null;
        // Level n sits at index n - 1, so steps[target] is the step to target + 1. The cost is
        // counted from the present level each time, so it covers all steps together. The loop ends
        // at the last step, or at the first that the level or the points don't allow.
        int target = skill.Skill_level_index;
        while (target < steps.Count && Player.Character.Level >= steps[target].RequireLevel
            && Wallet.CanPay(Player.Character, SkillCosts.Of(row, skill.Skill_level_index, target + 1)))
            target++;
        // Asks either for the highest level within reach, which may be the present one, or just
        // for the next, which the character may not be able to pay.
        return new() { SkillMetaId = row.Meta_id, TargetLevel = (short)(Log.OneIn(2) ? target : skill.Skill_level_index + 1) };
    }

    cq_skill_levelup? RaiseSoul()
    {
        // The step of the present level, not of the next, names the material for raising a soul:
        // at level 1 it is index 0.
        if (Find(AnySoul) is not { } soul || Data.Find<skill_data>(soul.Skill_meta_id)?.SkillLevels[soul.Skill_level_index - 1] is not { } step)
            return null;
        Player.Part<BagScreen>().Find((step.RequireValue1, step.RequireCount1));
        return new() { SkillMetaId = soul.Skill_meta_id, TargetLevel = (short)(soul.Skill_level_index + 1) };
    }

    /// <summary>Puts a skill into any slot for its type, in the column of its weapon or role.</summary>
    cq_skill_equip? Equip()
    {
        if (Any() is not { } skill || Data.Find<skill_data>(skill.Skill_meta_id) is not { } row)
            return null;
        (int first, int last) = SkillSlots.Of(row.SkillType);
        // A role's skill must go to the half of its role and to RoleColumn. A weapon's skill goes
        // to the column of its weapon, under either role.
        bool isOfRole = SkillSlots.IsOfRole(row.SkillType);
        int role = isOfRole ? row.Role_type == Kind.Role1 ? 0 : 1 : Log.Random.Next(Roles);
        int column = isOfRole ? RoleColumn : row.Weapon_type == Kind.Weapon_type1 ? 0 : 1;
        // Deck 1, role 1 and column 2 give ((1 * 2) + 1) * 3 + 2 = 11. The + 1 lets the last slot
        // be drawn too.
        return new()
        {
            Skill_equip_slot_info = new()
            {
                Skill_meta_id = skill.Skill_meta_id, Skill_slot = (sbyte)Log.Random.Next(first, last + 1),
                Skill_deck = (SKILL_DECK_e)((((Log.Random.Next(Decks) * Roles) + role) * ColumnsOfRole) + column),
            },
        };
    }

    /// <summary>Often brings the character to the next level, sometimes further.</summary>
    void Learn(Avatar avatar)
    {
        // Adding 0 aims at the end of the present level, 1 or 2 at the end of a later one. If
        // there is no such row, the goal is 0 and the Max below still gives 1 point of experience.
        long goal = Data.Find<characterlevel_data>(avatar.Character.Level + Log.Random.Next(3))?.MaxExp ?? 0;
        Rewards.Give(avatar, [new AssetReward(RewardType_e.exp, (int)Math.Max(1, goal - avatar.Character.Exp))], Play.Game);
    }
}
