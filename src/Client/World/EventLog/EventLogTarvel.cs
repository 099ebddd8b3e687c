/*
 * Builds the reports about creating a character, connecting, disconnecting, gaining levels,
 * changing items and item flow. Each method creates a VoLogBase under the report's name, adds the
 * fields in sequence and returns it to the caller, who has to pass it on. Fields about the player
 * come by key from the extension methods of VoLogTools, the others from the arguments, so the same
 * key can stand at a different place in each report. Only ItemUpgrade can return null.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Platform;
using ardo_msg_lobby;
using character_meta;
using item_meta;
using money_meta;

namespace Ardo.World;

/// <summary>Creates the reports for the log service, which expects their fields in a fixed order.</summary>
static class EventLogTarvel
{
    /// <summary>
    /// NONE is the text "null", written into the report where a change of an item has cost no
    /// currency; it isn't a null reference.
    /// </summary>
    const string IN_PLAY = "2", GAINED = "1", LOST = "2", NONE = "null";

    /// <summary>The value of an item that each kind of change affects.</summary>
    static readonly Dictionary<string, (string What, Func<Item.Element, string> Value)> s_changes = new()
    {
        ["Upgrade"] = ("ReinforceLevel", static item => Write(item.ReinforceLevel)),
        ["Successive"] = ("ReinforceLevel", static item => Write(item.ReinforceLevel)),
        ["Transcend"] = ("Transcend", static item => Write(item.Transcend)),
        ["Compose"] = ("MetaId", static item => Write(item.MetaId)),
        ["SocketUpgrade"] = ("Exp", static item => Write(item.Exp)),
        ["SocketAwake"] = ("NULL", static _ => "NULL"),
        ["SocketEquip"] = ("EndItem.LinkDbId", static item => Write(item.LinkDbId)),
        ["Food"] = ("Exp", static item => Write(item.Exp)),
        ["Manage"] = ("Exp", static item => Write(item.Exp)),
        ["SocketPolishing"] = ("RandomOption",
            static item => string.Concat(item.RandomOption.Select(option => $"{option.Type}/{option.Grade}/{Write(option.Value)}, "))),
    };

    /// <summary>
    /// Takes its values from the lobby data instead of Common, which needs the UnitController of a
    /// character in the world.
    /// </summary>
    public static VoLogBase CharacterCreate(LobbyCharacterInfo made, int? slot)
    {
        VoLogBase log = new VoLogBase("User_CharacterCreate").Set("accessip", TheGlobal.strMyIp).Set("actionid", VoLogTools.GetActionID(0))
            .Set("charid", Write(made.Db_id)).Set("charlevel", made.Level).Set("charname", made.Name);
        // Without a slot the field is left out altogether. It has to be added here, between
        // charname and class, to keep the order.
        if (slot is { } place) log.Set("charslottype", Write(place));
        return log.Set("class", made.JobType.ToString()).Set("gender", MetaTable.Instance.Get<character_data>(made.Meta_id)?.Sex.ToString());
    }

    public static VoLogBase AccessConnect(UnitController pc) => new VoLogBase("Char_AccessConnect").Common(pc, "accessip", "actionid").Assets()
        .Common(pc, "charid", "charlevel", "charname").Stats(pc).Common(pc, "class", "combatpower", "exp", "fieldid", "gender", "guildid", "posxyz");

    /// <summary>
    /// The keys are in another order than in AccessConnect, for example actionid before accessip,
    /// so the two chains can't be merged.
    /// </summary>
    public static VoLogBase AccessDisconnect(UnitController pc, long seconds) =>
        new VoLogBase("Char_AccessDisconnect").Common(pc, "actionid", "accessip", "combatpower").Assets()
        .Common(pc, "charid", "charname", "charlevel", "class", "fieldid", "exp").Stats(pc).Set("elapsedtime", seconds)
            .Common(pc, "gender", "guildid", "posxyz");

    /// <summary>
    /// Call it after p_UnitData has received the new level and experience, because only the old
    /// values are passed in. From level 10 to 11, charlevel and charlevelaft are 11 and
    /// charlevelbef is 10.
    /// </summary>
    public static VoLogBase LevelUp(UnitController pc, int before, long expBefore) => new VoLogBase("Char_LevelUp").Common(pc, "actionid", "charid")
        .Set("charlevel", pc.p_UnitData.Level).Set("charlevelaft", pc.p_UnitData.Level).Set("charlevelbef", before)
        .Set("expaft", pc.p_UnitData.Experience).Set("expbef", expBefore).Common(pc, "charname", "class", "fieldid", "gender", "guildid", "posxyz");

    /// <summary>Creates the report about a change of an item; null if the item isn't in the client's tables.</summary>
    public static VoLogBase? ItemUpgrade(UnitController pc, string type, Item.Element before, Item.Element after, money_type_e money, long paid,
        long heldBefore, int chance)
    {
        // The row also supplies the grade, class and equipment part below. A type without an entry
        // in s_changes gets no value function: its own name becomes itemchangetype and both item
        // values stay empty.
        if (after.AbilityMeta is not { } row) return null;
        (string what, Func<Item.Element, string>? value) = s_changes.TryGetValue(type, out var change) ? change : (type, null);
        // The result is "1" if the affected value differs between the two elements, so "before"
        // must still hold the old state: an Upgrade from 4 to 5 gives "1", from 4 to 4 "0". A type
        // without a value function gives "1". The balance afterwards is calculated, not read: 500
        // held and 120 paid give 380. A chance of 2550 is written as 25.5.
        return new VoLogBase("Char_ItemUpgrade").Common(pc, "actionid", "posxyz", "charid", "charlevel", "charname", "class", "gender", "fieldid")
            .Insert("assetchangearray", ("assetflowtype", money == 0 ? NONE : LOST), ("assetcategory", money == 0 ? NONE : CategoryOf(money)),
                ("assettype", money == 0 ? NONE : money.ToString()),
                ("assetchangecnt", paid), ("assetchangebef", heldBefore), ("assetchangeaft", heldBefore - paid))
            .Set("itemchangeaft", value?.Invoke(after) ?? "").Set("itemchangebef", value?.Invoke(before) ?? "").Set("itemchangetype", what)
            .Set("itemuid", Write(after.DbId)).Set("itemid", Write(after.MetaId)).Set("itemgrade", row.Grade.ToString())
            .Set("itemclass", row.JobType.ToString())
            .Set("itemequippart", row.Equip_type.ToString()).Set("itemlevel", after.ReinforceLevel).Set("itemtype", row.EquipgroupType.ToString())
            .Set("itemupgraderesult", value is null || value(before) != value(after) ? "1" : "0").Set("itemupgradetype", type)
            .Set("successprob", chance / 100.0)
            .Set("resultdetailtype", type);
    }

    /// <summary>
    /// Reports items that the player has gained or lost. If an item no longer exists, only its table row is known, and the report's fields have another order.
    /// </summary>
    public static VoLogBase ItemFlow(UnitController pc, item_data row, Item.Element item, long before, long after, string type)
    {
        // The direction follows from the two counts: 3 to 5 is GAINED with a change of 2, and 5 to
        // 3 is LOST, also with 2. Equal counts are written as LOST with 0.
        VoLogBase log = new VoLogBase("ItemFlow").Common(pc, "actionid", "charid", "charlevel", "charname", "class", "gender", "fieldid", "guildid",
            "guildname", "posxyz")
            .Set("itemflowtype", before < after ? GAINED : LOST);
        // For an item that no longer exists, the empty uid comes before the counts; for an
        // existing one, the uid follows near the end.
        if (!item.IsValid) log.Set("itemuid", "");
        log.Set("itemchangeaftcnt", after).Set("itemchangebefcnt", before);
        // The enchant level also changes places: before itemchangecnt for a missing item, after
        // itemclass for an existing one.
        if (!item.IsValid) log.Set("itemenchantlevel", 0);
        log.Set("itemchangecnt", Math.Abs(after - before)).Set("itemclass", row.JobType.ToString());
        if (item.IsValid) log.Set("itemenchantlevel", item.ReinforceLevel);
        log.Set("itemflowchangetype", type).Set("itemgrade", row.Grade.ToString()).Set("itemid", Write(row.Meta_id)).Set("itemlevel", row.Level)
            .Set("itemequippart", row.Equip_type.ToString()).Set("itemtype", row.Item_type.ToString());
        if (item.IsValid) log.Set("itemuid", Write(item.DbId));
        // Combat power is only calculated for an existing item. The 0.0 keeps the field a double
        // in both cases.
        return log.Set("pctype", IN_PLAY).Set("itempower", item.IsValid ? item.GetTotalCombatPower() : 0.0);
    }

    /// <summary>
    /// Currencies without a case of their own fall into "500". ItemUpgrade writes NONE itself for
    /// money 0 and doesn't call this.
    /// </summary>
    static string CategoryOf(money_type_e money) => money switch
    {
        money_type_e.cash_diamond => "100",
        money_type_e.diamond => "200",
        money_type_e.gold => "300",
        money_type_e.energy => "400",
        _ => "500",
    };

    static string Write(long number) => VoLogTools.Write(number);
}
