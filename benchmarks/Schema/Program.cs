/*
 * Measures reading and writing of two kinds of data, a short character list and a large item
 * table, with both sets of record classes. The input bytes are made once by this project's
 * records, and both sides read the same bytes. Compare gets one action for each side, has Measure
 * time them and clears the shared flag good if this project's side loses. That flag decides the
 * exit code, so a script can notice a slowdown.
 */
using System.Diagnostics;
using Ardo.Schema;
using Thrift.Protocol;
using Thrift.Transport.Client;

// Compares this project's record classes with those that the Thrift compiler generates from the same definitions.
// Text look-ups return a constant, so that loading texts isn't measured: in the game the texts are loaded already.
LocalText.Translate = _ => "text";
byte[] characters = Characters().ToBytes(), items = Items(10_000).ToBytes();
Console.WriteLine($"{characters.Length} and {items.Length} bytes");
bool good = true;
Compare("read a character list", 5_000,
    () => Records.Read<ardo_msg_lobby.sa_lobby_characterlist>(characters),
    () => Read(characters, new Compared.ardo_msg_lobby.sa_lobby_characterlist()));
// The records to be written are read here, before Compare runs, so only the writing is measured.
Compare("write a character list", 5_000, Writer(Records.Read<ardo_msg_lobby.sa_lobby_characterlist>(characters)),
    OtherWriter(Read(characters, new Compared.ardo_msg_lobby.sa_lobby_characterlist())));
Compare("read 10,000 items", 8,
    () => Records.Read<item_meta.container>(items),
    () => Read(items, new Compared.item_meta.container()));
Compare("write 10,000 items", 8, Writer(Records.Read<item_meta.container>(items)), OtherWriter(Read(items, new Compared.item_meta.container())));
return good ? 0 : 1;

// The record is captured once and written again on each call.
static Action Writer(Record record) => () => record.ToBytes();

static Action OtherWriter(TBase record) => () =>
{
    using TMemoryBufferTransport memory = new(new());
    using TBinaryProtocol protocol = new(memory);
    // Waits on the calling thread. Measure counts only what that thread allocates, so work moved
    // to another thread would be missing from the result.
    record.WriteAsync(protocol, default).GetAwaiter().GetResult();
    // Fetches the written bytes, as the other side's ToBytes returns them too.
    memory.GetBuffer();
};

// Fills the record it is given and returns it, so the caller chooses the type by passing a new
// instance.
static T Read<T>(byte[] bytes, T record) where T : TBase
{
    using TMemoryBufferTransport memory = new(bytes, new());
    using TBinaryProtocol protocol = new(memory);
    record.ReadAsync(protocol, default).GetAwaiter().GetResult();
    return record;
}

// Keeps the best time of 13 measurements for each side, but takes the allocated bytes from the
// first one, as these hardly depend on how busy the machine is.
void Compare(string what, int times, Action ours, Action theirs)
{
    (double ourTime, double ourBytes) = Measure(ours, times);
    (double theirTime, double theirBytes) = Measure(theirs, times);
    // Takes the best of many measurements, alternating between this project's classes and the compiler's, so that a busy machine slows both alike.
    for (int round = 0; round < 12; round++)
    {
        ourTime = Math.Min(ourTime, Measure(ours, times).Time);
        theirTime = Math.Min(theirTime, Measure(theirs, times).Time);
    }
    // This project's records may allocate slightly more, because they store a few flags of one byte each.
    bool kept = ourTime <= theirTime && ourBytes <= (theirBytes * 1.03) + 64;
    // Time has no tolerance, but memory has: against 10,000 bytes, up to 10,364 are accepted. Once
    // good is false, later successes don't set it back.
    good &= kept;
    // The times are milliseconds per call, hence the factor 1000 for microseconds.
    Console.WriteLine(
        $"{(kept ? "ok  " : "SLOW")} {what}: {ourTime * 1000:0.0} µs, {ourBytes / 1024:0.0} KB; compiler's classes {theirTime * 1000:0.0} µs, "
        + $"{theirBytes / 1024:0.0} KB");
}

// Returns the averages per call, in milliseconds and bytes.
static (double Time, double Bytes) Measure(Action action, int times)
{
    // Unmeasured calls come first, so that one-time work such as JIT compilation weighs less: 500
    // calls for 5,000 repetitions, and 3 for 8.
    for (int i = 0; i < Math.Max(3, times / 10); i++)
        action();
    long bytes = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
    for (int i = 0; i < times; i++)
        action();
    // The time is read before the byte counter, so reading the counter isn't part of it.
    return (Stopwatch.GetElapsedTime(start).TotalMilliseconds / times, (GC.GetAllocatedBytesForCurrentThread() - bytes) / (double)times);
}

// Six characters that differ only in their ids and names, with nested lists and a nested record,
// so that many small objects are covered.
static ardo_msg_lobby.sa_lobby_characterlist Characters() => new()
{
    LobbycharacterInfoList = [.. Enumerable.Range(1, 6).Select(i => new ardo_msg_lobby.LobbyCharacterInfo
    {
        Db_id = i, JobType = ardo_define.JobType_e.Archer, Name = "Character" + i, Level = 30, Exp = 12345678, HairColorIndex = 2,
        SkinColorIndex = 1, EyeColorIndex = 3,
        Meta_id = i, Hp = 100, Maxhp = 200, Mp = 3, Cp = 4444, Zone_meta_id = 21401001, Energy = 30, Logout_date = "2026-01-01 12:00:00",
        Equip_costume = new() { Costume_equips = [] }, Default_equip_items = [1, 2, 3, 4], Equip_items = [new(500, 1), new(501, 3), new(502, 4)],
        Equip_unionskill_infos = [0, 0, 0],
    })],
    Character_slot_count = 2, Character_slot_storeproduct_meta_id = 7, Is_return_event = false,
};

// The items differ only in their id and the two text keys made from it, so the amount of data
// grows evenly with the count.
static item_meta.container Items(int count) => new()
{
    Build_id = 1,
    Infos = Enumerable.Range(1, count).ToDictionary(i => i, i => new item_meta.item_data
    {
        Meta_id = i, Description = "", Description_localkey = i, ItemName = "", ItemName_localkey = i, JobType = ardo_define.JobType_e.All,
        Grade = ardo_define.ItemGrade_e.Epic, Level = 3,
        Item_type = (item_meta.ItemType_e)3, Equip_type = item_meta.EquipType_e.Ring, StackCount = 1, Sellable = true, Sell_price = 100,
        Tradeable = true, Healing_value = 5,
        Extra_type = (item_meta.Extra_Type_e)1, Extra_value = 4, Use_limit_level = 10, Type_name = "", Type_name_localkey = 5,
        Effect_path = "bundle/effect/item",
    }),
};
