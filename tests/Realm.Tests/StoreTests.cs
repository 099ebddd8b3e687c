using Ardo.Realm.Accounts;
using Ardo.Realm.Social;
using Xunit;

namespace Ardo.Tests;

public sealed class StoreTests : IDisposable
{
    private readonly string m_folder = Directory.CreateTempSubdirectory("ardo-store").FullName;

    private AccountStore m_store;

    public StoreTests() => m_store = new(m_folder);

    public void Dispose()
    {
        m_store.Dispose();
        Directory.Delete(m_folder, true);
    }

    [Fact]
    public void What_a_step_changes_is_found_without_being_told()
    {
        Character anna = NewCharacter("Anna"), bert = NewCharacter("Bert");
        anna.Items.Add(new() { Id = m_store.NextId(), MetaId = 7, Count = 3 });
        m_store.Changes.Save();

        anna.Gold = 5;
        anna.Skills.Add(new() { MetaId = 1 });
        anna.Items[0].Options = [new(ardo_define.StatType_e._BEGIN, 4, ardo_define.OptionGrade_e.GradeC, 9)];
        anna.Of<Garden>().Plant("rose", 2);
        Item gift = anna.Items[0].Copy(m_store.NextId(), 1);
        bert.Items.Add(gift);
        anna.Account!.Of<Garden>().Plant("oak", 1);
        m_store.Changes.Save();
        Reopen();

        anna = m_store.FindCharacter("ANNA")!;
        bert = m_store.FindCharacter(bert.Id)!;
        Assert.Equal((5, 1, 3, 4), (anna.Gold, anna.Skills[0].MetaId, anna.Items[0].Count, anna.Items[0].Options[0].Value));
        Assert.Equal((gift.Id, 7, 1), (bert.Items[0].Id, bert.Items[0].MetaId, bert.Items[0].Count));
        Assert.Equal([("rose", 2)], anna.Of<Garden>().Beds);
        Assert.Equal([("oak", 1)], anna.Account!.Of<Garden>().Beds);
        Assert.Empty(bert.Of<Garden>().Beds);
        Assert.Equal(new[] { anna.Id, anna.Account.Id }.Order(), m_store.HoldersOf<Garden>().Order());
    }

    [Fact]
    public void A_step_that_is_taken_back_leaves_nothing()
    {
        Character anna = NewCharacter("Anna"), bert = NewCharacter("Bert");
        Item sword = new() { Id = m_store.NextId(), MetaId = 7 };
        anna.Items.Add(sword);
        anna.Equips[1] = sword.Id;
        anna.Of<Garden>().Plant("rose", 2);
        m_store.Changes.Save();

        anna.Equips.Clear();
        anna.Gold = 1000;
        anna.Items.Remove(sword);
        sword.ReinforceLevel = 9;
        bert.Items.Add(sword);
        anna.Of<Garden>().Plant("weed", 99);
        NewCharacter("Carl");
        m_store.Remove(bert.Account!, bert);
        m_store.Changes.Undo();

        Check();
        Reopen();
        (anna, bert) = (m_store.FindCharacter("Anna")!, m_store.FindCharacter("Bert")!);
        Check();

        void Check()
        {
            Item item = Assert.Single(anna.Items);
            Assert.Equal((0, 0, item.Id), (anna.Gold, item.ReinforceLevel, anna.Equips[1]));
            Assert.Empty(bert.Items);
            Assert.Equal([("rose", 2)], anna.Of<Garden>().Beds);
            Assert.False(m_store.IsNameTaken("Carl"));
            Assert.Same(bert, m_store.FindCharacter("Bert"));
            // What came back is watched as before.
            item.Count++;
            m_store.Changes.Undo();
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
        _ = (anna.Of<Garden>().Beds.Count, anna.Skills.Count, anna.Equips.Count, anna.Items[0].Count, anna.Account!.Of<LetterBox>());
        m_store.Changes.Save();
        Assert.Equal(before, m_store.Database.Written);
    }

    private Character NewCharacter(string name)
    {
        Character character = new() { Name = name };
        m_store.Add(m_store.Find(name) ?? m_store.Add(name, new()), character);
        return character;
    }

    private void Reopen()
    {
        m_store.Dispose();
        m_store = new(m_folder);
    }

    /// <summary>A section as a feature would write it, with all that serializers like to forget.</summary>
    private sealed class Garden
    {
        public List<(string Plant, int Count)> Beds { get; } = [];
        public int Size { get; private set; } = 5;

        public void Plant(string plant, int count)
        {
            Beds.Add((plant, count));
            Size = 0;
        }
    }
}
