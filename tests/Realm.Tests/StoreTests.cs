/*
 * Checks that AccountStore finds changes by itself, saves or takes back a whole step, and recovers
 * from old or damaged files. Each test works on real files in a temporary folder of its own. The
 * usual course is to change characters, call Changes.Save or Changes.RollBack, and then Reopen,
 * which closes the store and loads a new one from disk. Objects from before a Reopen belong to the
 * closed store, so the tests look characters up again afterwards. Messages of the store are
 * gathered in m_told across reopenings.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Social;
using Microsoft.Data.Sqlite;
using Xunit;

namespace Ardo.Tests;

public sealed class StoreTests : IDisposable
{
    readonly string m_folder = Directory.CreateTempSubdirectory("ardo-store").FullName;

    /// <summary>
    /// Is never cleared, so a count of one after a second Reopen means that the second start had
    /// nothing to report.
    /// </summary>
    readonly List<string> m_told = [];
    AccountStore m_store;

    public StoreTests() => m_store = new(m_folder, m_told.Add);

    public void Dispose()
    {
        // The store goes first, because on Windows files that are still open can't be deleted.
        m_store.Dispose();
        Directory.Delete(m_folder, true);
    }

    [Fact]
    public void What_a_step_changes_is_found_without_being_told()
    {
        Character anna = NewCharacter("Anna"), bert = NewCharacter("Bert");
        anna.Items.Add(new() { Id = m_store.NextId(), MetaId = 7, Count = 3 });
        // Everything up to here becomes the saved state, so that only the later changes are
        // counted.
        m_store.Changes.Save();

        anna.Gold = 5;
        anna.Skills.Add(new() { MetaId = 1 });
        anna.Items[0].Options = [new(ardo_define.StatType_e._BEGIN, 4, ardo_define.OptionGrade_e.GradeC, 9)];
        anna.Get<FlowerBox>().Plant("rose", 2);
        // The copy has its own ID and a count of 1. The source keeps its 3, as the check after
        // reopening shows.
        Item gift = anna.Items[0].Copy(m_store.NextId(), 1);
        bert.Items.Add(gift);
        anna.Account!.Get<FlowerBox>().Plant("oak", 1);
        // Anna, her item, her two flower boxes, Bert's item and the last ID.
        Assert.Equal(6, m_store.FindUnsaved().Count());
        m_store.Changes.Save();
        Assert.Empty(m_store.FindUnsaved());
        Reopen();

        // Names are found regardless of case.
        anna = m_store.FindCharacter("ANNA")!;
        bert = m_store.FindCharacter(bert.Id)!;
        Assert.Equal((5, 1, 3, 4), (anna.Gold, anna.Skills[0].MetaId, anna.Items[0].Count, anna.Items[0].Options[0].Value));
        Assert.Equal((gift.Id, 7, 1), (bert.Items[0].Id, bert.Items[0].MetaId, bert.Items[0].Count));
        Assert.Equal([("rose", 2)], anna.Get<FlowerBox>().Beds);
        Assert.Equal([("oak", 1)], anna.Account!.Get<FlowerBox>().Beds);
        Assert.Empty(bert.Get<FlowerBox>().Beds);
        // Bert's box was asked for just above but is still empty. Asking alone must not make him
        // an owner.
        Assert.Equal(new[] { anna.Id, anna.Account.Id }.Order(), m_store.OwnersOf<FlowerBox>().Order());
    }

    [Fact]
    public void A_step_that_is_taken_back_leaves_nothing()
    {
        Character anna = NewCharacter("Anna"), bert = NewCharacter("Bert");
        Item sword = new() { Id = m_store.NextId(), MetaId = 7 };
        anna.Items.Add(sword);
        anna.Equips[1] = sword.Id;
        anna.Get<FlowerBox>().Plant("rose", 2);
        m_store.Changes.Save();

        anna.Equips.Clear();
        anna.Gold = 1000;
        // The sword changes hands and is altered on the way, so the rollback has to restore its
        // owner, its place in the list and its values together.
        anna.Items.Remove(sword);
        sword.ReinforceLevel = 9;
        bert.Items.Add(sword);
        anna.Get<FlowerBox>().Plant("weed", 99);
        NewCharacter("Carl");
        m_store.Remove(bert.Account!, bert);
        m_store.Changes.RollBack();

        // Checks the live objects first and the reloaded ones after that, because a rollback could
        // be right in memory and still leave something on disk.
        Check();
        Reopen();
        (anna, bert) = (m_store.FindCharacter("Anna")!, m_store.FindCharacter("Bert")!);
        Check();

        void Check()
        {
            Item item = Assert.Single(anna.Items);
            Assert.Equal((0, 0, item.Id), (anna.Gold, item.ReinforceLevel, anna.Equips[1]));
            Assert.Empty(bert.Items);
            Assert.Equal([("rose", 2)], anna.Get<FlowerBox>().Beds);
            Assert.False(m_store.IsNameTaken("Carl"));
            // The rollback must bring back the same object, not an equal one, or references held
            // elsewhere would point to a character outside the store.
            Assert.Same(bert, m_store.FindCharacter("Bert"));
            // Changes of the restored item are tracked as before.
            item.Count++;
            m_store.Changes.RollBack();
            // The sword was made without a count, so 1 is the default.
            Assert.Equal(1, item.Count);
        }
    }

    [Fact]
    public void Reading_writes_nothing()
    {
        Character anna = NewCharacter("Anna");
        anna.Items.Add(new() { Id = m_store.NextId(), MetaId = 7 });
        m_store.Changes.Save();
        int before = m_store.Database.Written;
        // Get creates the box on this first access, and its Size is 5 from the start. Neither that
        // nor reading the lists may count as a change.
        _ = (anna.Get<FlowerBox>().Beds.Count, anna.Skills.Count, anna.Equips.Count, anna.Items[0].Count, anna.Account!.Get<Inbox>());
        m_store.Changes.Save();
        Assert.Equal(before, m_store.Database.Written);
    }

    [Fact]
    public void The_old_file_is_taken_over_once()
    {
        const string Old = """
            { "LastId": 900, "Accounts": [ { "Id": 1, "UserId": "anna", "Password": { "Salt": "c2FsdA==", "Hash": "aGFzaA==", "Iterations": 5 }, "Characters": [
              { "Id": 2, "Name": "Anna", "MetaId": 1, "Level": 7, "Gold": 70, "Items": [ { "Id": 3, "MetaId": 602, "Count": 4 } ], "Equips": { "1": 3 },
                "Skills": [ { "MetaId": 5, "Level": 2, "Slots": [1, 0] } ], "DoneQuests": [ 11 ], "ZoneId": 10, "X": 1.5, "LogoutDate": "2026-01-02T03:04:05Z" } ] } ] }
            """;
        // The file has to be in place before the store opens, since the takeover happens then.
        Reopen(() => File.WriteAllText(In("accounts.json"), Old));
        Check();
        // The old file has been renamed by now, so this second check can only be met from the
        // database.
        Reopen();
        Check();
        Assert.Empty(m_told);
        Assert.True(File.Exists(In("accounts.json.old")));

        void Check()
        {
            Character anna = Assert.Single(m_store.Find("anna")!.Characters);
            Assert.Equal((2, "Anna", 7, 70, 10, 1.5), (anna.Id, anna.Name, anna.Level, anna.Gold, anna.ZoneId, anna.X));
            Assert.Equal((3L, 4, (short)2, 11), (anna.Equips[1], anna.Items.Find(3)!.Count, anna.Skills[0].Level, anna.DoneQuests[0]));
            Assert.Equal(5, anna.Account!.Password.Iterations);
            // The old LastId has to carry on, or new IDs could collide with those taken over.
            Assert.True(m_store.NextId() > 900);
        }
    }

    /// <summary>
    /// An empty file is treated like one that is absent; only a file with unreadable content counts
    /// as damaged.
    /// </summary>
    [Theory]
    [InlineData("realm.db", "This is no database, and it is long enough to be taken for one by somebody who looks at its size only.", "damaged")]
    [InlineData("realm.db", "", "missing")]
    [InlineData("realm.db", null, "missing")]
    public void What_is_damaged_is_told_and_the_last_good_copy_goes_on(string file, string? content, string told)
    {
        NewCharacter("Anna").Gold = 5;
        m_store.Changes.Save();
        // The copy has to be made after the save, as it is the only source of the 5 gold once the
        // database is gone.
        m_store.BackUp(m_told.Add);
        Reopen(() =>
        {
            File.Delete(In(file));
            if (content is not null)
                File.WriteAllText(In(file), content);
        });
        Assert.Contains(told, Assert.Single(m_told));
        Assert.Equal(5, m_store.FindCharacter("Anna")!.Gold);
        Reopen();
        // The recovered database is whole again, so the next start adds no second message.
        Assert.Single(m_told);
    }

    [Theory]
    [InlineData("")]
    [InlineData("{ \"LastId\": 5, \"Accounts\": [ { \"Id\"")]
    [InlineData("{ \"LastId\": 5, \"Accounts\": [ { \"Id\": 1, \"UserId\": \"anna\" }, 7 ] }")]
    public void An_old_file_that_cant_be_read_is_told_and_put_aside(string content)
    {
        Reopen(() => File.WriteAllText(In("accounts.json"), content));
        Assert.Contains("can't be read", Assert.Single(m_told));
        Assert.Equal(content, File.ReadAllText(In("accounts.json.damaged")));
        // In the last case the account comes before the broken entry. It must not be kept, so a
        // file is taken over as a whole or not at all.
        Assert.Null(m_store.Find("anna"));
        NewCharacter("Anna");
        m_store.Changes.Save();
    }

    [Fact]
    public void Without_a_copy_the_realm_begins_anew_and_keeps_what_was_damaged()
    {
        Reopen(() =>
        {
            File.WriteAllText(In("realm.db"), new string('x', 10_000));
            File.WriteAllText(In("realm.copy.db"), "x");
        });
        Assert.Contains("begins anew", Assert.Single(m_told));
        // The length tells that it is the damaged database that was put aside, with its content
        // not cut short.
        Assert.Single(Directory.GetFiles(m_folder, "realm.damaged*"), file => new FileInfo(file).Length == 10_000);
        NewCharacter("Anna");
        m_store.Changes.Save();
    }

    [Fact]
    public void A_store_that_somebody_else_writes_refuses_the_step_and_goes_on()
    {
        Character anna = NewCharacter("Anna");
        m_store.Changes.Save();
        using (SqliteConnection other = Database.Connect(In("realm.db")))
        {
            using SqliteCommand command = new("BEGIN IMMEDIATE", other);
            command.ExecuteNonQuery();
            anna.Gold = 7;
            Assert.Throws<SqliteException>(m_store.Changes.Save);
            m_store.Changes.RollBack();
            Assert.Equal(0, anna.Gold);
        }
        // Closing the other connection has ended its transaction, so the same store can write
        // again without being reopened.
        anna.Gold = 8;
        m_store.Changes.Save();
        Reopen();
        Assert.Equal(8, m_store.FindCharacter("Anna")!.Gold);
    }

    string In(string file) => Path.Combine(m_folder, file);

    /// <summary>
    /// Uses the name for the account too and reuses an account that exists. Nothing is saved here;
    /// that is left to the caller.
    /// </summary>
    Character NewCharacter(string name)
    {
        Character character = new() { Name = name };
        m_store.Add(m_store.Find(name) ?? m_store.Add(name, new()), character);
        return character;
    }

    /// <summary>
    /// The action runs while the store is closed, so it can replace files that would otherwise be
    /// in use.
    /// </summary>
    void Reopen(Action? between = null)
    {
        m_store.Dispose();
        between?.Invoke();
        m_store = new(m_folder, m_told.Add);
    }

    /// <summary>Sample data of a feature, with cases that serialisers often miss: a tuple, a private setter and a default value that isn't 0.</summary>
    sealed class FlowerBox
    {
        public List<(string Plant, int Count)> Beds { get; } = [];
        public int Size { get; private set; } = 5;

        public void Plant(string plant, int count)
        {
            Beds.Add((plant, count));
            // Moves away from the default of 5 to 0, a value that a serialiser which leaves out
            // zeros would bring back as 5.
            Size = 0;
        }
    }
}
