/*
 * Checks that preferences and secrets outlast a restart, damage and a second running game. A
 * changed preference is saved by the next Step and written through DiskQueue, so ReadAgain waits
 * for that queue and then reads the file with a new PreferenceStore. The tests of the key put a
 * MadeUpKeyStore in place of the system's, to choose whether it takes the key, refuses it or can
 * be locked.
 */
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests;

public sealed class StorageTests : TestHost
{
    [Fact]
    public void PreferencesStayAndKeepTheirKind()
    {
        Preferences.Set("ZanLanguage", 39);
        Preferences.Set("volume", 0.25f);
        Preferences.Set("name", "Đạt 달");
        Step();
        PreferenceStore again = ReadAgain();
        Assert.Equal((39, 0.25f, "Đạt 달"), (again.Get("ZanLanguage", 0), again.Get("volume", 0f), again.Get("name", "")));
        // A value of another kind counts as missing, so the default comes back. Setting a text
        // also replaces the number under that name.
        Assert.Equal("none", Preferences.GetString("ZanLanguage", "none"));
        Preferences.Set("ZanLanguage", "text");
        Assert.Equal(7, Preferences.GetInt("ZanLanguage", 7));
        Preferences.Delete("ZanLanguage");
        Assert.False(Preferences.Has("ZanLanguage"));
    }

    [Fact]
    public void WhatCanWaitIsSavedWithTheNextChange()
    {
        Preferences.Set("zoom", 0.5f, canWait: true);
        Step();
        Assert.False(ReadAgain().Has("zoom"));
        // This change may not wait, and its save takes zoom along.
        Preferences.Set("name", "anna");
        Step();
        Assert.True(ReadAgain().Has("zoom"));
    }

    [Fact]
    public void WhatAFullDiskRefusesIsSavedWithTheNextChange()
    {
        Preferences.Set("name", "anna");
        Step();
        // The first save must be finished before the folder takes the name of the file that a save
        // writes, or it would fail as well.
        DiskQueue.Wait();
        // Where there is a folder, no file can be written.
        DirectoryInfo full = Directory.CreateDirectory(Path.Combine(Device.DataFolder, $"preferences.json.{Environment.ProcessId}.new"));
        Preferences.Set("volume", 10);
        Step();
        Assert.False(ReadAgain().Has("volume"));
        Assert.Contains("could not be written", Assert.Single(TakeErrors()).ToString());
        full.Delete();
        Preferences.Set("name", "bert");
        Step();
        Assert.Equal(10, ReadAgain().Get("volume", 0));
    }

    [Fact]
    public void TwoGamesOnOneMachineKeepEachOthersPreferences()
    {
        Preferences.Set("volume", 10);
        Preferences.Set("seen", "yes");
        Preferences.Set("last", "anna");
        Step();
        PreferenceStore other = ReadAgain();
        other.Set("volume", 80);
        other.Delete("seen");
        other.Set("last", "bert");
        other.Save();
        Preferences.Set("sleeps", 1);
        // Only this store's own changes go into the file, so the other's 80 and its deletion stay.
        // Renew counts last as changed though its value is the same, and so anna wins over bert.
        Preferences.Renew("last");
        Step();
        PreferenceStore next = ReadAgain();
        Assert.Equal((80, 1, false, "anna"), (next.Get("volume", 0), next.Get("sleeps", 0), next.Has("seen"), next.Get("last", "")));
    }

    [Theory]
    [InlineData("{ half")]
    [InlineData("""{ "Numbers": null }""")]
    public void DamagedPreferencesStartAnewAndAreSetAside(string text)
    {
        string file = Path.Combine(Device.DataFolder, "preferences.json");
        // The file must be there before the first use of Preferences in this test, which reads it.
        File.WriteAllText(file, text);
        Assert.Equal(3, Preferences.GetInt("x", 3));
        Assert.True(File.Exists(file + ".damaged"));
    }

    [Fact]
    public void SecretsAreNeitherReadableNorSharedNorLost()
    {
        Secrets.Set("guest", "open sesame");
        Secrets.Set("token", "t");
        Assert.Equal("open sesame", Secrets.Get("guest"));
        Secrets.Delete("token");
        Assert.Null(Secrets.Get("token"));
        foreach (string file in Directory.GetFiles(Device.DataFolder, "secrets*"))
        {
            Assert.DoesNotContain("sesame", File.ReadAllText(file), StringComparison.Ordinal);
            if (!OperatingSystem.IsWindows())
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheSystemsKeyStoreHoldsTheKeyUnlessItRefuses(bool open)
    {
        MadeUpKeyStore store = new(open);
        // The store must be in place before the first secret is set, as a key is needed then.
        App.System<SecretKey>().Store = store;
        Secrets.Set("guest", "open sesame");
        Assert.Equal("open sesame", Secrets.Get("guest"));
        Assert.Equal(open, !File.Exists(Path.Combine(Device.DataFolder, "secrets.key")));
        SecretKey again = new() { Store = store }; // reads the store anew, as the next start does
        Assert.Equal(App.System<SecretKey>().Find(), again.Find());
    }

    [Fact]
    public void AClosedKeyStoreLosesNoSecret()
    {
        MadeUpKeyStore store = new(open: true);
        App.System<SecretKey>().Store = store;
        Secrets.Set("guest", "open sesame");
        // With secrets in use, a store without the key may just be locked, so the answer is null:
        // a new key couldn't open the old secrets.
        Assert.Null(new SecretKey { Store = new MadeUpKeyStore(open: false) }.FindOrMake(inUse: true));
        Assert.NotNull(new SecretKey { Store = store }.FindOrMake(inUse: true));
        // Where no key store can be closed, the key is lost, for example after a move to another computer.
        Assert.NotNull(new SecretKey { Store = new MadeUpKeyStore(open: true, canBeLocked: false) }.FindOrMake(inUse: true));
    }

    /// <summary>
    /// The fourth name leads to /tmp/data2/x, which begins with the same text as the folder but
    /// lies outside it, so comparing beginnings isn't enough. The backslash has to count as a
    /// separator even where the system uses a slash.
    /// </summary>
    [Theory]
    [InlineData("a/b.ardo", true)]
    [InlineData("..\\b.ardo", false)]
    [InlineData("/etc/passwd", false)]
    [InlineData("a/../../data2/x", false)]
    [InlineData("", false)]
    public void FileNamesFromOutsideStayInTheirFolder(string name, bool inside) =>
        Assert.Equal(inside, Device.PathWithin("/tmp/data", name) != null);

    /// <summary>Reads the preferences anew, as the next start does.</summary>
    static PreferenceStore ReadAgain()
    {
        DiskQueue.Wait();
        return new();
    }

    sealed class MadeUpKeyStore(bool open, bool canBeLocked = true) : IKeyStore
    {
        readonly Dictionary<string, string> m_kept = [];

        public bool CanBeLocked => canBeLocked;

        public string? Get(string name) => m_kept.GetValueOrDefault(name);

        /// <summary>
        /// A closed store refuses, and so does an open one that already has the name, so a kept key
        /// is never replaced.
        /// </summary>
        public bool Set(string name, string value) => open && m_kept.TryAdd(name, value);
    }
}
