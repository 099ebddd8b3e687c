/*
 * Pins down how records are turned into bytes and text, and how reading copes with bytes that
 * don't fit. Golden holds exact expectations for chosen records, while Samples fills every record
 * that Records knows for a round trip. The remaining tests feed damaged or invented bytes to
 * Records.Read, which may fail only with the exceptions of the Thrift library. Most of them go
 * through Catch, which turns an exception into a value to be examined.
 */
using System.Reflection;
using Ardo.Schema;
using ardo_define;
using ardo_msg_auth;
using ardo_msg_buff;
using ardo_msg_chatting;
using ardo_msg_inventory;
using Thrift;
using Thrift.Protocol;
using Xunit;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

public class RecordTests
{
    /// <summary>
    /// Each field is written as a type byte, a two-byte id and the value, and 00 ends the record.
    /// So "08 0001 00000004" is the 32-bit number 4 in field 1, and "0F 000C 08 00000002" opens a
    /// list in field 12 with two such numbers. An empty list is written, but null leaves the field
    /// out. Defaults set by the constructor are written like other values. The password is masked
    /// only in the text, not in the bytes. Where the hex is null, only the text is compared.
    /// </summary>
    public static TheoryData<Record, string, string> Golden => new()
    {
        { new sa_reconnect(), "00", "sa_reconnect()" },
        { new Float2 { X = 1.5 }, "04 0001 3FF8000000000000 00", "Float2(X: 1.5)" },
        { new RewardInfo { Reward_type = (RewardType_e)4, Value = 100 }, "08 0001 00000004 08 0002 00000064 00", "RewardInfo(Reward_type: gold, Value: 100)" },
        { new RewardGroup { Title_metaids = [7, 9] }, "0F 000C 08 00000002 00000007 00000009 00", "RewardGroup(Title_metaids: list)" },
        { new RewardGroup { Title_metaids = [] }, "0F 000C 08 00000000 00", "RewardGroup(Title_metaids: list)" },
        { new RewardGroup { Title_metaids = null }, "00", "RewardGroup()" },
        // Fields are serialised in the order of their ids, but printed in the order of declaration.
        { new ItemInfo { Trade_count = 2, Petexplore_meta_id = 1 }, "08 001C 00000001 03 001F 02 00", "ItemInfo(Trade_count: 2, Petexplore_meta_id: 1)" },
        { new ItemInfo { Item_grade = (ItemGrade_e)9 }, "08 000D 00000009 00", "ItemInfo(Item_grade: 9)" },
        { new cq_chatting { ChattingType = ChattingType_e.Whisper, Author = "abc", Contents = "hi" }, null!,
            "cq_chatting(ChattingType: Whisper, Author: abc, Contents: hi)" },
        { new cq_making_list(), "08 0001 00000001 00", "cq_making_list(Type: making)" },
        { new buff_effect(StatType_e.MaxHp_Base, 5), "08 0001 00000001 08 0002 00000005 00", "buff_effect(Type: MaxHp_Base, Value: 5)" },
        { new ardo_msg_define.remove_social(), "0A 0001 FFFFFFFFFFFFFFFF 0A 0002 0000000000000000 0A 0003 0000000000000000 00",
            "remove_social(User_guid: -1, Actor_pc_db_id: 0, Target_pc_db_id: 0)" },
        { new cq_auth_login { UserId = "u", Passwd = "p", Auth_token = null }, "0B 0003 00000001 75 0B 0004 00000001 70 00",
            "cq_auth_login(UserId: u, Passwd: ***)" },
        { new item_meta.container { Build_id = 1, Infos = [] }, "0D 0002 08 0C 00000000 08 0003 00000001 00", "container(Build_id: 1, Infos: map)" },
        { new weapon_meta.weapon_data(), "0F 0004 08 00000003 00000000 00000000 00000000 00", "weapon_data(SkillIds: list)" },
    };

    [Theory]
    [MemberData(nameof(Golden))]
    public void Bytes_and_text_are_exact(Record record, string? hex, string text)
    {
        Assert.Equal(text, record.ToString());
        if (hex is not null)
            Assert.Equal(hex.Replace(" ", ""), Convert.ToHexString(record.ToBytes()));
    }

    [Fact]
    public void Every_record_comes_back_as_it_was()
    {
        foreach (string name in Records.Names)
        {
            RecordType type = Records.Find(name)!;
            Record record = Samples.Fill(type);
            // Read fills the fresh record it is given, so nothing of the first one can slip into
            // the comparison.
            Record back = Records.Read(record.ToBytes(), type.Create());
            // Fields with a text key are written with the text that belongs to the key. So for them only the second round trip has to be exact.
            Record again = Records.Read(back.ToBytes(), type.Create());
            Assert.Equal(Samples.Dump(back), Samples.Dump(again));
            if (!HasLookedUpText(type, []))
                Assert.Equal(Samples.Dump(record), Samples.Dump(back));
            // The bracket makes sure that the whole name was printed, not just a longer name
            // beginning with it.
            Assert.StartsWith(type.Name + "(", record.ToString());
        }
    }

    /// <summary>
    /// Searches the record and the records nested in its fields or their elements. A type seen
    /// before yields false, which ends the recursion for types that contain themselves; the first
    /// visit still decides the result. Each search therefore needs an empty set to start with.
    /// </summary>
    static bool HasLookedUpText(RecordType type, HashSet<RecordType> seen) => seen.Add(type) && type.Fields.Any(f =>
        f.TextKey is not null || new[] { f.Type, f.Type.Element }.Any(t => t?.Record is { } inner && HasLookedUpText(inner, seen)));

    [Fact]
    public void Unknown_and_mistyped_fields_are_skipped()
    {
        // Field 2 contains a list of structs, field 1 a value of another type, and field 90 a map. Only field 3 is valid.
        byte[] bytes = Convert.FromHexString("0F0002" + "0C00000001" + "080001" + "00000007" + "00" + "080001" + "00000001" + "0D005A" + "0808" + "00000001"
            + "0000000100000002" + "080003" + "00000005" + "00");
        // Item_count comes last in the data, so it is read correctly only if each value before it
        // is skipped by its exact length.
        ItemInfo item = Records.Read<ItemInfo>(bytes);
        Assert.Equal("ItemInfo(Item_count: 5)", item.ToString());
        // The text alone wouldn't show whether a skipped field had been marked as present.
        Assert.False(item.__isset.item_db_id);
    }

    [Fact]
    public void A_missing_required_field_is_invalid_data()
    {
        // The bytes hold field 1 and the end mark, but not field 2, the Value.
        TProtocolException error = Assert.Throws<TProtocolException>(() => Records.Read<buff_effect>(Convert.FromHexString("08000100000001" + "00")));
        Assert.Equal(TProtocolException.INVALID_DATA, error.GetExceptionType());
    }

    [Fact]
    public void Looked_up_texts_come_from_their_id()
    {
        // The key wins over the text that was set: with no text loaded for 77, the number itself
        // appears. Dropping the source text therefore changes nothing.
        item_meta.item_data row = new() { ItemName = "source", ItemName_localkey = 77 };
        Assert.Equal("77", row.ItemName);
        Assert.Equal("", new item_meta.item_data().ItemName);
        row.DropSourceTexts();
        Assert.Equal("77", row.ItemName);
    }

    public static TheoryData<string> Hostile =>
    [
        "0F000C087FFFFFFF", // announces two billion numbers, but contains none
        "0F000C08FFFFFFFF", // a negative count
        "0F0003087FFFFFFF00000001", // records where numbers are expected
        "0B00167FFFFFFF41", // a text longer than the data
        "0B0016FFFFFFFF41",
        "0F005A007FFFFFFF", // an unknown field with a list of an invalid type
        "0D005A00007FFFFFFF",
        "7F0001", // an unknown type
        "",
    ];

    [Theory]
    [MemberData(nameof(Hostile))]
    public void Hostile_bytes_end_in_the_protocols_error(string hex)
    {
        // Counts only this thread's allocations, so tests running in parallel don't disturb the
        // measurement.
        long before = GC.GetAllocatedBytesForCurrentThread();
        // A field that one record knows may be unknown to another, so the same bytes test both
        // reading and skipping.
        foreach (Record record in new Record[] { new RewardGroup(), new ItemInfo(), new equipInfos() })
        {
            Exception? error = Catch(() => Records.Read(Convert.FromHexString(hex), record));
            Assert.True(error is null or TException, error?.ToString());
        }
        // Room for 2,147,483,647 numbers of four bytes would take over 8 GB. Staying below one
        // megabyte shows that an announced count isn't believed before the data is there.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1_000_000);
    }

    [Fact]
    public void Truncated_records_end_in_the_protocols_error()
    {
        byte[] whole = Samples.Fill(Records.Find("ardo_msg_area.sa_zone_character_info2")!).ToBytes();
        // Even the longest piece lacks the final end mark, so here success is not allowed, unlike
        // in the test before.
        for (int length = 0; length < whole.Length; length++)
            Assert.IsAssignableFrom<TException>(Catch(() => Records.Read<ardo_msg_area.sa_zone_character_info2>(whole[..length])));
    }

    [Fact]
    public void Deep_nesting_ends_in_the_protocols_error()
    {
        // Each three bytes open a struct (type 12) in field 99 and never close it, which makes
        // 100,000 levels. Reading must stop by itself, because .NET can't catch a stack overflow
        // and the whole test run would end.
        byte[] nested = [.. Enumerable.Repeat(new byte[] { 12, 0, 99 }, 100_000).SelectMany(b => b)];
        Assert.IsAssignableFrom<TException>(Catch(() => Records.Read<ItemInfo>(nested)));
    }

    [Fact]
    public void Random_damage_never_does_more_than_fail()
    {
        // The fixed seed repeats the same damage in each run, so a failure can be reproduced.
        Random random = new(7);
        byte[] whole = Samples.Fill(Records.Find("ardo_msg_lobby.sa_lobby_characterlist")!).ToBytes();
        for (int i = 0; i < 3000; i++)
        {
            // A new copy each time keeps the damage from adding up over the rounds.
            byte[] damaged = [.. whole];
            for (int k = 0; k < 3; k++)
                damaged[random.Next(damaged.Length)] = (byte)random.Next(256);
            Exception? error = Catch(() => Records.Read<ardo_msg_lobby.sa_lobby_characterlist>(damaged));
            // Null is fine: a changed byte may lie inside a number, or get the value it had
            // before.
            Assert.True(error is null or TException, error?.ToString());
        }
    }

    /// <summary>
    /// Returns null if the action succeeds. A TargetInvocationException is let through and fails
    /// the test at once.
    /// </summary>
    static Exception? Catch(Action action)
    {
        try
        {
            action();
            return null;
        }
        catch (Exception e) when (e is not TargetInvocationException)
        {
            return e;
        }
    }
}
