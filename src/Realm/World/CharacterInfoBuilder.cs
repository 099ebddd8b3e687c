/*
 * Copies the present state of an avatar into the record that clients receive. Of fills in
 * everything; ForOthers starts from that result, encodes the variables anew from avatar.Shown and
 * drops items that aren't worn. Whatever is added to Of therefore reaches other players too,
 * unless ForOthers takes it out. The Info overloads convert single items, skills and item options.
 */
using Ardo.Wire;
using ardo_msg_area;

namespace Ardo.Realm.World;

/// <summary>Builds the full record of a character, for its own client and for players who inspect it.</summary>
static class CharacterInfoBuilder
{
    /// <summary>Returns the record for other players, with the worn equipment but without currencies and inventory.</summary>
    public static CharacterInfo2 ForOthers(Avatar avatar)
    {
        // Of makes a new record for each call, so the cuts below change neither the character nor
        // what its owner gets.
        CharacterInfo2 info = Of(avatar);
        // Other players may also see the experience.
        (info.Sync_var_mask, info.Sync_var_values) = SyncVars.Encode(new Dictionary<SyncVar, int>(avatar.Shown)
        {
            [SyncVar.PC_EXP1] = avatar.Variables.GetValueOrDefault(SyncVar.PC_EXP1), [SyncVar.PC_EXP2] = avatar.Variables.GetValueOrDefault(SyncVar.PC_EXP2),
        });
        // Holds item IDs. If item 7 is worn, an unworn item 9 is kept when its link is 7, and
        // dropped when its link is 0 or an unworn item.
        HashSet<long> worn = [.. avatar.Character.Equips.Values];
        // Includes the socket items in the worn equipment.
        info.Items = info.Items.FindAll(item => worn.Contains(item.Item_db_id) || (item.Link_item_db_id != 0 && worn.Contains(item.Link_item_db_id)));
        return info;
    }

    /// <summary>
    /// Includes all variables and the entire inventory, so it suits only the character's own
    /// client.
    /// </summary>
    public static CharacterInfo2 Of(Avatar avatar)
    {
        Character character = avatar.Character;
        (byte[] mask, byte[] values) = SyncVars.Encode(avatar.Variables);
        // Mask and values come from one Encode call and belong together; ForOthers replaces both
        // for that reason. Move_speed is the effective speed: 5 with a factor of 1.2 gives 6.
        // Buff_infos goes out empty, whatever buffs the avatar has.
        return new()
        {
            Pos_x = avatar.Position.X, Pos_y = avatar.Position.Y, Pos_z = avatar.Position.Z, Pos_angle = avatar.Position.Angle,
            Move_speed = avatar.Speed * avatar.SpeedFactor,
            Name = character.Name,
            Guild_name = avatar.GuildName,
            Buff_infos = [],
            Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values,
            Items = [.. character.Items.Select(Info)],
            Potential_infos = [.. character.Get<Smelting.PotentialState>().Levels
                .Select(own => new ardo_msg_define.potential_info { Potential_meta_id = own.Key, Level = own.Value })],
            Skillinfos = [.. character.Skills.Select(Info)],
            Profile_area = "",
            Profile_introduce = character.Get<Progression.ProfileState>().Introduction,
            Title = character.Get<Progression.TitleState>().Worn,
            Couple_info = character.Get<Social.Couple>().Info(isThere: false),
            Equip_costume = Costumes.CostumeInventory.Info(character),
            Equipinfo2 = Rules.EquipSlots.Info(character.Equips),
            Default_equip_items = [.. character.DefaultEquips],
        };
    }

    /// <summary>
    /// ForOthers filters by the Item_db_id and Link_item_db_id set here, so both must keep the
    /// character's own item IDs.
    /// </summary>
    public static ItemInfo Info(Item item) => new()
    {
        Item_db_id = item.Id,
        Item_meta_id = item.MetaId,
        Item_count = item.Count,
        Trade_count = item.TradeCount,
        Item_reinforce_level = item.ReinforceLevel,
        Item_piece_count = item.PieceCount,
        Item_exp = item.Exp,
        Item_grade = item.Grade,
        Awaken = item.Awaken,
        Link_item_db_id = item.LinkId,
        Maker_pc_db_id = item.MakerId,
        Transcend = item.Transcend,
        Is_lock = item.IsLocked,
        Item_sub_name = item.SubName,
        Activated = item.IsActivated,
        Random_options = [.. item.Options.Select(Info)],
        Working_options = [.. item.WorkingOptions.Select(Info)],
        Guild_db_id = item.GuildId,
        Letter_style_no = item.LetterStyle,
        Petexplore_meta_id = item.ExploreId,
    };

    /// <summary>
    /// The slots are spread into a new collection, so the record doesn't share the skill's own.
    /// </summary>
    public static Skillinfo Info(Skill skill) =>
        new() { Skill_meta_id = skill.MetaId, Skill_level_index = skill.Level, Equip_infos = [.. skill.Slots] };

    /// <summary>
    /// The arguments go by position, so their order must follow that of RandomOption's constructor.
    /// </summary>
    static RandomOption Info(ItemOption option) => new(option.Type, option.Value, option.Grade, option.Power);
}
