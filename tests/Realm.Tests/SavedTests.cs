/*
 * Checks that data in the realm's store survives changes to the classes that read it. Some tests
 * compare JSON before and after a round trip, using the samples of SavedTypes or a complete old
 * store, and SavedTypes.Lost names the first value that went missing. Others write rows past the
 * AccountStore with plain SQL, open the store again and look at what still loads and what was
 * reported. Such edits are made while no AccountStore of the test is open, except in the Lamps
 * test, which writes its row before the section is first read.
 */
using System.Text;
using System.Text.Json.Nodes;
using Ardo.Realm.Accounts;
using Ardo.Realm.Crafts;
using Ardo.Realm.Guilds;
using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using Microsoft.Data.Sqlite;
using Xunit;

namespace Ardo.Tests;

/// <summary>Saved data of older versions must stay readable when the code changes.</summary>
public sealed class SavedTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test, so tests never share a folder or a
    /// store.
    /// </summary>
    readonly string m_folder = Directory.CreateTempSubdirectory("ardo-saved").FullName;
    /// <summary>
    /// Collects the messages that the stores report through the callback given to their
    /// constructor.
    /// </summary>
    readonly List<string> m_told = [];

    string Store => Path.Combine(m_folder, "realm.db");

    /// <summary>
    /// Deletes recursively, so a test has to dispose its stores before it ends; a database file
    /// that is still open can make this fail.
    /// </summary>
    public void Dispose() => Directory.Delete(m_folder, true);

    /// <summary>
    /// An enumeration sample is checked name by name, a class sample by a round trip through its
    /// current type. A kind that is neither counts as lost with all its parts, which passes only if
    /// those names are listed as given up.
    /// </summary>
    [Fact]
    public void Nothing_that_was_saved_is_lost_by_reading_and_writing_it()
    {
        List<string> lost = [];
        foreach ((string kind, JsonNode value) in SavedTypes.Samples)
        {
            // The number must match as well as the name: a sample {"A":1} is reported as lost when
            // A is gone and also when A is now 2.
            if (SavedTypes.Enumerations().FirstOrDefault(type => type.Name == kind) is { } numbers)
                lost.AddRange(value.AsObject().Where(name => !Enum.TryParse(numbers, name.Key, out object? now) || Convert.ToInt32(now) != (int)name.Value!)
                    .Select(name => $"{kind}.{name.Key}"));
            else if (SavedTypes.All.TryGetValue(kind, out Type? type))
                lost.Add(SavedTypes.Lost(value, Again(value, type), kind) ?? "");
            else
                lost.AddRange(value.AsObject().Select(part => $"{kind}.{part.Key}"));
        }
        // Lost returns null for an intact sample, which became an empty string above and is
        // dropped here.
        Assert.Equal([], lost.Where(name => name.Length > 0 && !IsGivenUp(name)).Distinct());
    }

    [Fact]
    public void Whatever_is_saved_has_a_sample()
    {
        Assert.True(!SavedTypes.Missing().Any(),
            $"These names are saved, and {SavedTypes.File} has no sample of them. Add one as it is written now: {string.Join(' ', SavedTypes.Missing())}");
        // Both lists are sorted but not made distinct, so a member has to appear in exactly one
        // sample, and a sampled name that the enumeration no longer has fails too.
        foreach (Type type in SavedTypes.Enumerations())
            Assert.Equal(Enum.GetNames(type).Order(),
                SavedTypes.Samples.Where(sample => sample.Kind == type.Name).SelectMany(sample => sample.Value.AsObject().Select(name => name.Key)).Order());
    }

    /// <summary>
    /// The guide README.md lists every saved date and says what happens to it when the machine's clock is wrong. A new date has to be added there.
    /// </summary>
    [Fact]
    public void The_guide_names_every_saved_date()
    {
        string guide = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Saved/README.md"));
        // The name has to stand in the guide between backticks, as class and property joined by a
        // dot. Dates of ClockHistory are exempt.
        Assert.Equal([], SavedTypes.Dates().Select(date => $"{date.DeclaringType!.Name}.{date.Name}")
            .Where(date => !date.StartsWith(nameof(ClockHistory), StringComparison.Ordinal) && !guide.Contains($"`{date}`", StringComparison.Ordinal)));
    }

    [Fact]
    public void A_store_from_long_ago_comes_in_whole()
    {
        // Works on a copy, which must be in place before the AccountStore opens the folder.
        File.Copy(Path.Combine(AppContext.BaseDirectory, "Saved/realm.db"), Store);
        List<(long Owner, string Kind, JsonNode Value)> before = Rows();
        // Guards the comparisons below, which would pass without checking anything if the store
        // were empty.
        Assert.InRange(before.Count, 700, 800);
        using (AccountStore store = new(m_folder, m_told.Add))
        {
            foreach (long id in before.Select(row => row.Owner).Distinct())
            {
                SavedEntity savedEntity = (SavedEntity?)store.FindCharacter(id) ?? store.Find(id) ?? store.Entity(id);
                // Changes everything, so that all of it is written again.
                if (savedEntity is Character character)
                {
                    character.Gold++;
                    character.Items.ToList().ForEach(item => item.Exp++);
                }
            }
            store.Changes.Save();
            // Undoes the changes after they were saved, so the final content should equal the old
            // one. That also keeps the rows in order, since Rows sorts rows of the same owner and
            // kind by their content.
            foreach (Character character in before.Where(row => row.Kind == nameof(Character)).Select(row => store.FindCharacter(row.Owner)!))
            {
                character.Gold--;
                character.Items.ToList().ForEach(item => item.Exp--);
            }
            store.Changes.Save();
        }
        Assert.Empty(m_told);
        List<(long Owner, string Kind, JsonNode Value)> after = Rows();
        // Has to come before the comparison of contents, because Zip pairs rows by position and
        // silently stops at the shorter list.
        Assert.Equal(before.Select(row => (row.Owner, row.Kind)), after.Select(row => (row.Owner, row.Kind)));
        // Names that only the new row has are not reported. Given-up names are not excused here:
        // the store has to keep even those.
        Assert.Equal([], before.Zip(after).Select(row => SavedTypes.Lost(row.First.Value, row.Second.Value, $"{row.First.Kind} of {row.First.Owner}"))
            .OfType<string>());
        // Repeats the round trip without the store, through the current types alone. Here given-up
        // names may disappear.
        Assert.Equal([], before.Where(row => SavedTypes.All.ContainsKey(row.Kind))
            .Select(row => SavedTypes.Lost(row.Value, Again(row.Value, SavedTypes.All[row.Kind]), $"{row.Kind} of {row.Owner}")).OfType<string>()
            .Where(lost => !IsGivenUp(lost)));
    }

    /// <summary>A saved class can be renamed. Its data is still found by the stored name.</summary>
    [Fact]
    public void A_section_keeps_the_name_that_it_is_stored_as()
    {
        using AccountStore store = new(m_folder, m_told.Add);
        store.Database.Write(7, "Lamps", """{"Lit":3}"""u8.ToArray());
        // The increment comes after the comparison: 3 is what was read, and 4 is left to be saved.
        Assert.Equal(3, store.Entity(7).Get<Lanterns>().Lit++);
        store.Changes.Save();
        // Single also proves that no second row was written under the name of the class.
        Assert.Equal("""Lamps {"Lit":4}""", Rows().Where(row => row.Owner == 7).Select(row => $"{row.Kind} {row.Value.ToJsonString()}").Single());
    }

    /// <summary>A property has changed its type, or a file is damaged. The rest of the character must still load.</summary>
    [Fact]
    public void What_cant_be_read_costs_neither_the_character_nor_the_realm()
    {
        // The name of this constant is also the stored name of MakingState, used through nameof
        // below. Only "much" doesn't fit its type; the other values must survive.
        const string Bench =
            """{"Orders":[{"Id":5,"Recipe":"none","Start":1,"End":2}],"MoreRooms":3,"Learned":{"food":40,"equip":"much"},"Bookmarks":[2],"Recipes":[]}""";
        long anna, sword;
        using (AccountStore store = new(m_folder, m_told.Add))
        {
            Character character = new() { Name = "Anna", Level = 7, Gold = 70 };
            store.Add(store.Add("anna", new()), character);
            character.Items.Add(new() { Id = sword = store.NextId(), MetaId = 7 });
            character.Items.Add(new() { Id = store.NextId(), MetaId = 8 });
            character.Get<Currencies>().Amounts[money_meta.money_type_e.powder] = 77;
            character.Get<MakingState>().MoreRooms = 3;
            anna = character.Id;
            store.Changes.Save();
        }
        // Damages four rows in different ways: one bad entry in a dictionary, JSON that is cut
        // off, a property of the wrong type, and an item with an unreadable id.
        Change($"UPDATE section SET content = CAST($0 AS BLOB) WHERE name = '{nameof(Bench)}'", Bench);
        Change($"UPDATE section SET content = CAST($0 AS BLOB) WHERE name = '{SavedSection.NameOf(typeof(Currencies))}'", "{\"Amounts\":{\"pow");
        Replace(nameof(Character), "\"Level\":7", "\"Level\":\"seven\"", Store);
        Change($"UPDATE item SET content = CAST($0 AS BLOB) WHERE id = {sword}", "{\"Id\":\"one\"}");

        // The second pass shows that loading and saving in the first one left the damaged rows
        // alone, as the same four messages must come again.
        for (int time = 0; time < 2; time++)
        {
            using AccountStore store = new(m_folder, m_told.Add);
            Character character = store.FindCharacter("Anna")!;
            // Level falls back to 1 while Gold keeps its 70, and of the two items only the
            // undamaged one with MetaId 8 is left.
            Assert.Equal((anna, 1, 70L, 8), (character.Id, character.Level, character.Gold, Assert.Single(character.Items).MetaId));
            MakingState makingState = character.Get<MakingState>();
            Assert.Equal((3, 40, 2), (makingState.MoreRooms, Assert.Single(makingState.Learned).Value, Assert.Single(makingState.Bookmarks)));
            Assert.Empty(character.Get<Currencies>().Amounts);
            store.Changes.Save();
            // Takes the word after " as " from each message. The order matters, since the next
            // line expects the message about Bench in third place.
            Assert.Equal(["Character", "Item", "Bench", "Coins"], m_told.Select(line => line.Split(" as ")[1].Split(' ')[0]));
            Assert.Contains("$.Learned.equip", m_told[2]);
            m_told.Clear();
        }
        // Rows parses each content as JSON and would throw on the row that was cut off, so that
        // row has to go first.
        Change($"DELETE FROM section WHERE name = '{SavedSection.NameOf(typeof(Currencies))}'");
        // Reading leaves the unreadable value in place. Only when a new value is saved, the unreadable one is moved to a row of its own.
        Assert.Equal(Bench, Rows().Find(row => row.Kind == nameof(Bench)).Value.ToJsonString());
        using (AccountStore store = new(m_folder, m_told.Add))
        {
            store.FindCharacter("Anna")!.Get<MakingState>().MoreRooms++;
            store.Changes.Save();
        }
        Assert.Contains(Rows(), row => row.Kind.StartsWith("Bench of ", StringComparison.Ordinal) && row.Value.ToJsonString() == Bench);
        Assert.Equal(4, (int)Rows().Find(row => row.Kind == nameof(Bench)).Value["MoreRooms"]!);
    }

    /// <summary>
    /// The guild's Level becomes an array, which can't be read as a number. The guild must still be
    /// found by its id, with its Gold of 9.
    /// </summary>
    [Fact]
    public void A_guild_that_cant_be_read_doesnt_stop_the_realm()
    {
        using RealmHost host = new();
        host.Realm.Game!.Do(() => host.Realm.Game.Get<GuildRegistry>().Add("Moths").Gold = 9);
        host.Restart(() => Replace(nameof(Guild), "\"Level\":1", "\"Level\":[]", Path.Combine(host.Settings.DataFolder, "realm.db")));
        host.Realm.Game!.Do(() => Assert.Equal(9, host.Realm.Game.Get<GuildRegistry>().Find(host.Realm.Game.Get<GuildRegistry>().Known.Keys.Single())!.Gold));
    }

    [Fact]
    public void What_a_newer_game_has_kept_is_left_alone()
    {
        new AccountStore(m_folder, m_told.Add).Dispose();
        Change($"PRAGMA user_version = {Database.Version + 1}");
        // Read after the version was raised, so the comparison covers only what the refused
        // opening did to the file.
        byte[] before = File.ReadAllBytes(Store);
        Assert.Contains("newer version", Assert.Throws<StoreException>(() => new AccountStore(m_folder, m_told.Add)).Message);
        Assert.Equal(before, File.ReadAllBytes(Store));
        // A store of an older version is upgraded.
        Change("PRAGMA user_version = 1");
        new AccountStore(m_folder, m_told.Add).Dispose();
        using Database now = new(Store);
        Assert.Equal(Database.Version, now.FileVersion);
    }

    /// <summary>Whether a saved name was given up on purpose. Names of classes that are only part of lists are recognised by the end of the path.</summary>
    static bool IsGivenUp(string path) => SavedTypes.GivenUp.Any(name => path == name
        || (path.EndsWith("]" + name[name.IndexOf('.')..], StringComparison.Ordinal) && !SavedTypes.All.ContainsKey(name[..name.IndexOf('.')])));

    /// <summary>
    /// Reads the JSON into the type and writes it again. What the type doesn't keep is absent from
    /// the result, where Lost finds it.
    /// </summary>
    static JsonNode? Again(JsonNode value, Type type) => JsonNode.Parse(SavedJson.Write(SavedJson.Read(Encoding.UTF8.GetBytes(value.ToJsonString()), type)));

    /// <summary>
    /// The text must match the stored JSON exactly, including its lack of spaces. If it doesn't
    /// occur, nothing is changed and no error is raised.
    /// </summary>
    void Replace(string kind, string text, string by, string store) =>
        Change($"UPDATE section SET content = CAST(replace(CAST(content AS TEXT), '{text}', $0) AS BLOB) WHERE name = '{kind}'", by, store);

    void Change(string sql, string? value = null, string? store = null)
    {
        using SqliteConnection connection = Database.Connect(store ?? Store);
        using SqliteCommand command = new(sql, connection);
        if (value is not null)
            command.Parameters.AddWithValue("$0", value);
        command.ExecuteNonQuery();
    }

    /// <summary>All rows of the store.</summary>
    List<(long Owner, string Kind, JsonNode Value)> Rows()
    {
        using SqliteConnection connection = Database.Connect(Store);
        using SqliteCommand command = new("SELECT owner, name, CAST(content AS TEXT) FROM section UNION ALL "
            + "SELECT owner, 'Item', CAST(content AS TEXT) FROM item ORDER BY 1, 2, 3", connection);
        using SqliteDataReader reader = command.ExecuteReader();
        List<(long, string, JsonNode)> rows = [];
        while (reader.Read())
            rows.Add((reader.GetInt64(0), reader.GetString(1), JsonNode.Parse(reader.GetString(2))!));
        return rows;
    }

    /// <summary>
    /// The stored name differs from the class name on purpose, so a lookup by class name would not
    /// find the row.
    /// </summary>
    [StoredAs("Lamps")]
    sealed class Lanterns
    {
        public int Lit { get; set; }
    }
}
