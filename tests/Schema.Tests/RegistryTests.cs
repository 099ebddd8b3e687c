/*
 * Checks the generated schema code against the Thrift definitions it comes from, and the
 * registries that look up its types by name or id. The definitions are read from the source tree,
 * at a folder worked out from this file's own path, so the tests need the sources beside them at
 * run time. One test sends a table row through bytes into its typed class, and another hands each
 * definition to the external thrift compiler.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Ardo.Schema;
using ardo_msg;
using result_code;
using Xunit;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

public class RegistryTests
{
    static readonly string s_idl = Path.GetFullPath(Path.Combine(Folder(), "../../src/Schema/Idl"));

    /// <summary>Every definition of the schema must have been generated, and none that clients and servers have ever used may disappear.</summary>
    [Fact]
    public void The_schema_is_whole()
    {
        // The first number is a floor: raise it when definitions are added, since lowering it lets
        // used ones vanish unnoticed.
        Whole(1468, "struct", "*", Records.Names.Count);
        Whole(431, "struct", "*_meta", Records.Names.Count(n => n.Contains("_meta.")));
        Whole(226, "enum", "*", Enums.Names.Count);
        Whole(140, "struct container", "*", Tables.Names.Count);
        // Enum members are counted by their two-space indent, so any other line indented that way
        // in the definition would upset the count.
        Whole(881, "  ", "ardo_msg", Enum.GetNames<Id_e>().Length);
        Whole(604, "  ", "result_code", Enum.GetNames<ResultCode_e>().Length);
    }

    [Fact]
    public void Every_message_id_but_nine_has_its_record()
    {
        // An id counts as missing when no record is found or the one found has another name.
        // GetValues sorts by number, so the expected names must stand in id order, not
        // alphabetically.
        string[] without = [.. Enum.GetValues<Id_e>().Where(i => i != Id_e._BEGIN && Messages.Find(i)?.Name != i.ToString()).Select(i => i.ToString())];
        Assert.Equal(
        [
            "sa_cheat_userinfo", "sn_skill_damaged", "sa_dungeon_countdown", "sa_dungeon_start", "cn_dungeon_presentation_end",
            "sn_dungeon_start_fever", "sn_dungeon_end_fever", "sn_change_bos", "sn_colosseum_free_for_all_player_kill",
        ], without);
        // Pins a few numbers, because a shifted id would pass the checks by name and count.
        Assert.Equal(708, (int)Id_e.cq_collectionbook_recv_reward);
        Assert.Equal(609, (int)Id_e.sa_collectionbook_recv_reward);
        Assert.Equal(2655, (int)ResultCode_e.AUCTION_BUY_SLOT_MAX);
    }

    /// <summary>Creates a row from texts and field names, as the content builder does.</summary>
    [Fact]
    public void A_table_row_can_be_made_from_text()
    {
        TableContainer table = Tables.Create("unit")!;
        RecordType type = table.GetRowType();
        Record row = type.Create();
        foreach ((string name, string text) in new[] { ("meta_id", "100000"), ("scale", "Large"), ("run_speed", "3.5"), ("not_selectable", "true") })
        {
            RecordField field = type.Find(name)!;
            // Values are set as plain objects of the field's kind; an enum goes in as its number,
            // so "Large" is parsed to a member and then converted to int.
            row.SetField(field.Index, field.Type.Kind switch
            {
                ValueKind.I32 => int.Parse(text),
                ValueKind.Enum => Convert.ToInt32(Enum.Parse(field.Type.Enum!, text)),
                ValueKind.Double => double.Parse(text),
                ValueKind.Bool => bool.Parse(text),
                _ => text,
            });
        }
        table.AddRow(100000, row);

        unit_meta.unit_data unit = Records.Read<unit_meta.container>(table.ToBytes()).Infos[100000];
        // Walk_speed was never set above, so its 2.0 shows that a default survives the trip
        // through bytes.
        Assert.Equal((unit_meta.UnitScaleType_e.Large, 3.5, true, 2.0), (unit.Scale, unit.Run_speed, unit.Not_selectable, unit.Walk_speed));
    }

    [Fact]
    public void The_definitions_suit_other_languages()
    {
        string output = Directory.CreateTempSubdirectory("ardo-idl").FullName;
        try
        {
            Parallel.ForEach(Directory.GetFiles(s_idl, "*.thrift"), new() { MaxDegreeOfParallelism = 4 }, file =>
            {
                using Process? process = Compiler(output, file);
                // Without the compiler on this machine there is nothing to check, and the test
                // passes.
                if (process is null)
                    return;
                // Reading comes before waiting, because a process that fills a redirected pipe
                // stops until someone reads it.
                string problems = process.StandardOutput.ReadToEnd() + process.StandardError.ReadToEnd();
                process.WaitForExit();
                Assert.True(process.ExitCode == 0, file + ": " + problems);
            });
        }
        finally
        {
            Directory.Delete(output, true);
        }
    }

    static void Whole(int least, string begin, string files, int count)
    {
        Assert.True(count >= least, $"{least - count} of {files} are gone");
        IEnumerable<string> lines = Directory.GetFiles(s_idl, files + ".thrift").SelectMany(File.ReadLines);
        // Equality catches both a definition that wasn't generated and generated code whose
        // definition is gone.
        Assert.Equal(lines.Count(line => line.StartsWith(begin, StringComparison.Ordinal)), count);
    }

    // Returns the running compiler; null if it isn't installed.
    static Process? Compiler(string output, string file)
    {
        try
        {
            return Process.Start(new ProcessStartInfo("thrift", ["--gen", "json", "-out", output, file])
            {
                RedirectStandardOutput = true, RedirectStandardError = true,
            });
        }
        catch (System.ComponentModel.Win32Exception)
        {
            return null;
        }
    }

    /// <summary>
    /// The C# compiler fills in the caller's path, so call it without an argument.
    /// </summary>
    static string Folder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
