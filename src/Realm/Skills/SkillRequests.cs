/*
 * Turns skill requests into changes of the character's Skill entries and SkillState, which hold
 * the levels, slots, decks and role that the stat code reads. A handler takes the character from
 * the session, checks the request and either refuses with a result code or changes the state and
 * answers. Where other players' view or the stats are affected, Show publishes the new value and
 * Renew recalculates, after the state has changed. Requests about souls are passed on to Souls,
 * and prices and refunds come from SkillCosts.
 */
using System.Numerics;
using Ardo.Wire;
using ardo_msg_skill;
using character_meta;
using money_meta;
using skill_meta;

namespace Ardo.Realm.Skills;

/// <summary>Handles requests to raise, reset and equip skills, and to change the skill deck or the role.</summary>
public sealed class SkillRequests(GameServer server) : IFeature
{
    /// <summary>
    /// Skill.Slots is a flat array: deck d, counted from 1, and column c, counted from 0, share the
    /// index (d - 1) * Columns + c. Deck 2, column 1 is index 7.
    /// </summary>
    const int Decks = 3, Columns = 6;

    /// <summary>Skill types that are raised with points and equipped in a deck.</summary>
    static readonly SkillType_e[] s_learned = [SkillType_e.Active, SkillType_e.RelateActive, SkillType_e.Special, SkillType_e.RoleGeneral,
        SkillType_e.RolePassive];

    GameData Data => server.Data;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_skill_levelup>(Raise);
        handlers.On<cq_skill_reset>((player, _) => Forget(player));
        handlers.On<cq_skill_equip>(Lay);
        handlers.On<cq_skill_deck_slot_open>(OpenDeck);
        handlers.On<cq_skill_deck_slot_change>(ChangeDeck);
        handlers.On<cq_skill_character_role_change>(ChangeRole);
    }

    /// <summary>Returns the deck column with the skills of the character's current role.</summary>
    internal static int RoleColumn(Character character, GameData data)
    {
        SkillState book = character.Get<SkillState>();
        // Without class data the first role's column is used.
        bool second = data.Find<character_data>(character.MetaId) is { } kind && SkillState.RoleOf(character, data) != kind.Role1;
        // The enum names the columns of deck 1, so other decks add a multiple of six: deck 3 adds
        // 12. SkillBonus uses the result to decide which passive skills count.
        return ((book.Deck - 1) * Columns) + (second ? (int)SKILL_DECK_e.DECK1_ROLE2_ROLE : (int)SKILL_DECK_e.DECK1_ROLE1_ROLE);
    }

    void Raise(Player player, cq_skill_levelup request)
    {
        Character character = player.Session!.Character!;
        // IDs without skill data go to Souls too, so Souls has to answer them.
        if (Data.Find<skill_data>(request.SkillMetaId) is not { } row || row.SkillType == SkillType_e.Soul)
        {
            server.Get<Souls>().Raise(player, request);
            return;
        }
        Skill? skill = character.Skills.Find(s => s.MetaId == row.Meta_id);
        int target = request.TargetLevel;
        if (skill is null || !s_learned.Contains(row.SkillType) || target <= skill.Level || target > row.SkillLevels?.Count)
        {
            player.Refuse<sa_skill_levelup>(ResultCode_e.SKILL_LEVELUP_INTERNAL);
            return;
        }
        Price price = SkillCosts.Of(row, skill.Level, target);
        // SkillLevels[i] describes level i + 1. Raising from 3 to 5 skips three entries and checks
        // those of levels 4 and 5, so a jump can't pass over a level requirement in between.
        bool isOldEnough = character.Level >= row.LevelLimit
            && row.SkillLevels!.Skip(skill.Level).Take(target - skill.Level).All(step => step.RequireLevel <= character.Level);
        if (!isOldEnough || !Wallet.CanPay(character, price))
        {
            // If both level and money are lacking, the level is reported.
            player.Refuse<sa_skill_levelup>(isOldEnough ? ResultCode_e.SKILL_LEVELUP_MONEY : ResultCode_e.SKILL_LEVELUP_LEVEL);
            return;
        }
        skill.Level = (short)target;
        // Sent before the payment, since the client shows the new level as soon as the skill points have been taken.
        player.Send(new sa_skill_levelup { SkillMetaId = row.Meta_id, ResultSkillLevel = skill.Level });
        // CanPay was checked above, because by now the level has been raised and the answer sent.
        server.Wallet.Pay(character, price);
        if (player.Avatar is { } learner)
            server.ReportDeed(learner, QuestCategory_e.Sklllevelup, row.Meta_id, 1);
        Renew(player);
    }

    /// <summary>Resets all skills except those of souls, and refunds the skill points spent on them.</summary>
    void Forget(Player player)
    {
        Character character = player.Session!.Character!;
        // Must be calculated before the levels are reset, since Spent derives the amounts from the
        // current levels and skips skills at level 1. An empty result means that there is nothing
        // to refund.
        Dictionary<money_type_e, long> spent = SkillCosts.Spent(character, Data, s_learned);
        Price price = new(money_type_e.diamond, Data.Config.skill_reset_diamond);
        if (spent.Count == 0 || !Wallet.CanPay(character, price))
        {
            player.Refuse<sa_skill_reset>(spent.Count == 0 ? ResultCode_e.SKILL_RESET_LEVEL1 : ResultCode_e.NOT_ENOUGH_MONEY);
            return;
        }
        foreach (Skill skill in character.Skills.Where(s => s_learned.Contains(Data.Find<skill_data>(s.MetaId)?.SkillType ?? 0)))
            skill.Level = 1;
        player.Send(new sa_skill_reset());
        server.Wallet.Pay(character, price);
        foreach ((money_type_e money, long amount) in spent)
            server.Wallet.Earn(character, money, amount);
        Renew(player);
    }

    void Lay(Player player, cq_skill_equip request)
    {
        Character character = player.Session!.Character!;
        SkillEquipSlotInfo wish = request.Skill_equip_slot_info ?? new();
        if (wish.Skill_deck == SKILL_DECK_e.MAX)
        {
            server.Get<Souls>().Wear(player, wish);
            return;
        }
        Skill? skill = character.Skills.Find(s => s.MetaId == wish.Skill_meta_id);
        if (ProblemOf(character, skill, wish) is { } problem)
        {
            player.Refuse<sa_skill_equip>(problem);
            return;
        }
        int deck = (int)wish.Skill_deck;
        // If the slot already holds a skill, that skill moves to the slot from which the newly equipped skill comes.
        SkillEquipSlotInfo? moved = null;
        // Slots[deck] is a single column here, not a whole deck. If the skill moves from slot 2 to
        // slot 5, the skill in 5 gets 2. If the skill wasn't equipped, its slot was 0, so the
        // other one ends up unequipped.
        if (character.Skills.Find(s => s.Slots[deck] == wish.Skill_slot && s != skill) is { } other)
        {
            other.Slots[deck] = skill!.Slots[deck];
            moved = new() { Skill_meta_id = other.MetaId, Skill_deck = wish.Skill_deck, Skill_slot = other.Slots[deck] };
        }
        skill!.Slots[deck] = wish.Skill_slot;
        player.Send(new sa_skill_equip { Skill_equip_slot_info_1 = wish, Skill_equip_slot_info_2 = moved });
        Renew(player);
    }

    /// <summary>
    /// Returns null if the skill can be equipped. Lay uses the deck as an index into Slots only
    /// after this has checked its range.
    /// </summary>
    ResultCode_e? ProblemOf(Character character, Skill? skill, SkillEquipSlotInfo wish)
    {
        if (skill is null || Data.Find<skill_data>(skill.MetaId) is not { } row)
            return ResultCode_e.SKILL_EQUIP_SKILL_META_ID;
        // The cast turns negative numbers into huge ones, so one comparison covers both ends of
        // the range.
        if ((uint)wish.Skill_deck >= (uint)SKILL_DECK_e.MAX)
            return ResultCode_e.SKILL_EQUIP_SKILL_DECK_INVALID;
        // Splits the flat index: 7 is deck 2, column 1.
        if (!IsOpen(character, ((int)wish.Skill_deck / Columns) + 1) || !IsColumnOf(character, row, (int)wish.Skill_deck % Columns))
            return ResultCode_e.SKILL_EQUIP_SKILL_DECK_WRONG;
        if (!SkillSlots.Fits(wish.Skill_deck, wish.Skill_slot, row.SkillType))
            return ResultCode_e.SKILL_EQUIP_SKILL_SLOT_INVALID;
        // Both limits apply: a skill for level 10 in a slot that opens at 20 needs level 20.
        return character.Level < Math.Max(row.LevelLimit, Data.Config.slotOpenLevel_Skill.Of(row.SkillType, wish.Skill_slot))
            ? ResultCode_e.SKILL_EQUIP_SKILL_SLOT_LEVEL_LIMIT : null;
    }

    /// <summary>
    /// Whether the skill can be equipped in this column of the deck. Each role has three columns: one for each of the two weapons, and one for the role's own
    /// skills.
    /// </summary>
    bool IsColumnOf(Character character, skill_data row, int column)
    {
        if (Data.Find<character_data>(character.MetaId) is not { } kind)
            return true;
        // Columns 0 to 2 belong to the first role, 3 to 5 to the second. Skills without a role fit
        // both.
        if (SkillSlots.IsOfRole(row.SkillType))
            return row.Role_type == 0 || row.Role_type == (column < 3 ? kind.Role1 : kind.Role2);
        // Skills of the second weapon go only into columns 1 and 4, those of any other weapon only
        // into 0 and 3. Role columns pass here and are left to SkillSlots.Fits.
        return column % 3 == 2 || row.Weapon_type == 0 || (row.Weapon_type == kind.Weapon_type2 && kind.Weapon_type2 != 0) == (column % 3 == 1);
    }

    /// <summary>
    /// Bit d - 1 of OpenDecks stands for deck d, so 5 means that decks 1 and 3 are open. The range
    /// check comes first and protects the shift.
    /// </summary>
    static bool IsOpen(Character character, int deck) => deck is >= 1 and <= Decks && (character.Get<SkillState>().OpenDecks & (1 << (deck - 1))) != 0;

    void OpenDeck(Player player, cq_skill_deck_slot_open request)
    {
        Character character = player.Session!.Character!;
        SkillState book = character.Get<SkillState>();
        // The price depends on how many decks are open, not on which one is requested.
        Price price = new(money_type_e.diamond,
            BitOperations.PopCount((uint)book.OpenDecks) == 1 ? Data.Config.Skill_preset_price_2 : Data.Config.Skill_preset_price_3);
        // Pay comes last because it takes the money; a request that fails an earlier check costs
        // nothing.
        ResultCode_e? problem =
            request.Deck_slot is < 1 or > Decks ? ResultCode_e.SKILL_EQUIP_SKILL_DECK_INVALID
            : IsOpen(character, request.Deck_slot) ? ResultCode_e.SKILL_DECK_SLOT_OPEN_ALREADY
            : !server.Wallet.Pay(character, price) ? ResultCode_e.NOT_ENOUGH_MONEY
            : null;
        if (player.Refuse<sa_skill_deck_slot_open>(problem))
            return;
        book.OpenDecks |= 1 << (request.Deck_slot - 1);
        Copy(player, book.Deck, request.Deck_slot);
        player.Send(new sa_skill_deck_slot_open());
        Show(player, (SyncVar.PC_SKILL_OPEN_DECK, book.OpenDecks));
    }

    /// <summary>Copies the current deck into a new one. Without this, a character who switches to the new deck in a fight would have no skills.</summary>
    static void Copy(Player player, int from, int to)
    {
        foreach (Skill skill in player.Session!.Character!.Skills)
        {
            // Skills without a slot in the source deck are neither copied nor sent.
            if (!skill.Slots.AsSpan((from - 1) * Columns, Columns).ContainsAnyExcept((sbyte)0))
                continue;
            skill.Slots.AsSpan((from - 1) * Columns, Columns).CopyTo(skill.Slots.AsSpan((to - 1) * Columns));
            player.Send(new sn_skill_add { Info = World.CharacterInfoBuilder.Info(skill) });
        }
    }

    void ChangeDeck(Player player, cq_skill_deck_slot_change request)
    {
        Character character = player.Session!.Character!;
        if (!IsOpen(character, request.Deck_slot))
        {
            player.Refuse<sa_skill_deck_slot_change>(ResultCode_e.SKILL_DECK_SLOT_OPEN_YET);
            return;
        }
        // IsOpen has limited the number to 1 to 3, which RoleColumn relies on when it calculates
        // an index.
        character.Get<SkillState>().Deck = request.Deck_slot;
        player.Send(new sa_skill_deck_slot_change());
        Show(player, (SyncVar.PC_SKILL_CURRENT_DECK, request.Deck_slot));
        Renew(player);
    }

    void ChangeRole(Player player, cq_skill_character_role_change request)
    {
        Character character = player.Session!.Character!;
        // Zero is refused separately, since it would otherwise match a class that has 0 as one of
        // its roles.
        if (request.Character_role_type == 0 || Data.Find<character_data>(character.MetaId) is not { } kind
            || (request.Character_role_type != kind.Role1 && request.Character_role_type != kind.Role2))
        {
            player.Refuse<sa_skill_character_role_change>(ResultCode_e.SKILL_INVALID_ROLE_CHANGE);
            return;
        }
        TakeRole(player, request.Character_role_type);
    }

    /// <summary>Changes the character's role, which must be one of its class.</summary>
    internal void TakeRole(Player player, Role_e role)
    {
        player.Session!.Character!.Get<SkillState>().Role = role;
        player.Send(new sa_skill_character_role_change { Character_role_type = role });
        Show(player, (SyncVar.PC_ROLE, (int)role));
        Renew(player);
    }

    /// <summary>
    /// Without an avatar nothing is published, but the stored state remains changed.
    /// </summary>
    internal static void Show(Player player, params (SyncVar, int)[] changes) => player.Avatar?.Zone.SetVariables(player.Avatar, changes);

    /// <summary>Updates the character's stats, which also depend on the equipped skills.</summary>
    void Renew(Player player)
    {
        if (player.Avatar is { } avatar)
            Stats.Update(avatar, Data);
    }
}
