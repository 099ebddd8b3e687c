using Ardo.Realm;
using ardo_define;

namespace Ardo.Tests;

/// <summary>A realm on free ports with a folder of its own and a small world.</summary>
internal sealed class RealmHost : IDisposable
{
    public const int Warrior = 1, Helmet = 501, Armour = 502;

    private readonly string m_folder = Directory.CreateTempSubdirectory("ardo-realm").FullName;

    public RealmHost(Func<RealmSettings, RealmSettings>? change = null)
    {
        Settings = new() { DataFolder = m_folder, ContentFolder = m_folder, GamePort = 0, WebPort = 0, Data = World(), Clock = Clock };
        Settings = change?.Invoke(Settings) ?? Settings;
        Realm = LocalRealm.Start(Settings);
    }

    public TestClock Clock { get; } = new();
    public RealmSettings Settings { get; }
    public LocalRealm Realm { get; private set; }

    public void Restart()
    {
        Realm.Dispose();
        Realm = LocalRealm.Start(Settings);
    }

    public void Dispose()
    {
        Realm.Dispose();
        Directory.Delete(m_folder, true);
    }

    private static GameData World()
    {
        GameData data = new();
        data.Add(new character_meta.container
        {
            Infos = new()
            {
                [Warrior] = new()
                {
                    Meta_id = Warrior, JobType = JobType_e.Warrior, Open = true, Gold = 50, Unit_meta_id = 100000,
                    Select_equips = [new() { Group_num = 1, Item_meta_id = Helmet }, new() { Group_num = 1, Item_meta_id = Armour }],
                },
                [2] = new() { Meta_id = 2, JobType = JobType_e.Archer, Open = false },
            },
        });
        data.Add(new characterlevel_meta.container { Infos = new() { [1] = new() { Meta_id = 1, MaxExp = 100, MaxEnergy = 30 } } });
        return data;
    }
}

/// <summary>A clock that tests move.</summary>
internal sealed class TestClock : TimeProvider
{
    private DateTimeOffset m_now = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public override DateTimeOffset GetUtcNow() => m_now;

    public void Advance(TimeSpan time) => m_now += time;
}
