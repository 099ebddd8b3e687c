/*
 * Checks that BuildCache reuses results between working copies and makes damaged or missing ones
 * again. The copies are sibling folders under one temporary root and share its cache folder. The
 * tests count in m_made how often the work really ran, since the text that comes back is the same
 * either way.
 */
using Xunit;

namespace Ardo.Builder.Tests;

public sealed class BuildCacheTests : IDisposable
{
    readonly string m_root = Directory.CreateTempSubdirectory("ardo-shared-").FullName;
    int m_made;

    string Cache => Path.Combine(m_root, "cache");

    public void Dispose() => Directory.Delete(m_root, recursive: true);

    [Fact]
    public void Another_working_copy_takes_what_one_has_made()
    {
        Assert.Equal("text", Build("one", "same"));
        Assert.Equal("text", Build("two", "same"));
        Assert.Equal(1, m_made);
        // The stamp decides, not the copy: this folder already has a result, but the new stamp
        // makes the work run again.
        Build("two", "changed");
        Assert.Equal(2, m_made);
    }

    [Fact]
    public void Copies_that_build_at_once_do_the_work_once()
    {
        Parallel.For(0, 6, i => Assert.Equal("text", Build($"{i}", "same", slow: true)));
        Assert.Equal(1, m_made);
    }

    [Theory]
    [InlineData("bundle/a.txt", "torn")]
    [InlineData("bundle/a.txt", null)]
    [InlineData(".sum", null)]
    public void A_damaged_result_is_made_anew(string file, string? text)
    {
        Build("one", "same");
        string damaged = Path.Combine(Assert.Single(Directory.GetDirectories(Cache, "step-*")), file);
        // A null text leaves the file missing; otherwise a file with other content replaces it.
        File.Delete(damaged);
        if (text != null) File.WriteAllText(damaged, text);

        Assert.Equal("text", Build("two", "same"));
        // The third copy shows that the repaired result was stored: one build before the damage
        // and one after it make 2.
        Assert.Equal("text", Build("three", "same"));
        Assert.Equal(2, m_made);
    }

    /// <summary>After a power cut a file can be empty or end early.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(34)]
    public void A_damaged_file_is_made_anew(int length)
    {
        byte[] text = "text"u8.ToArray();
        Take();
        string damaged = Assert.Single(Directory.GetFiles(Path.Combine(Cache, "parts")));
        // The stored file must have at least 34 bytes, or the range throws, so it holds more than
        // the four bytes of the text.
        File.WriteAllBytes(damaged, File.ReadAllBytes(damaged)[..length]);

        Take();
        Take();
        Assert.Equal(2, m_made);

        void Take() => Assert.Equal(text, new BuildCache(Cache).FetchOrMakePart("same", () =>
        {
            m_made++;
            return text;
        }));
    }

    [Fact]
    public void Results_that_nobody_took_for_long_go()
    {
        Build("one", "old");
        // The age has to be set before the loop, whose builds trigger the cleanup.
        Directory.SetLastWriteTimeUtc(Assert.Single(Directory.GetDirectories(Cache, "step-*")), DateTime.UtcNow.AddDays(-15));
        for (int i = 0; i < 25; i++) Build("one", $"{i}");
        Assert.Equal(20, Directory.GetDirectories(Cache, "step-*").Length);
        Build("two", "old");
        // 1 + 25 + 1: the old result is gone and is made again.
        Assert.Equal(27, m_made);
    }

    [Fact]
    public void A_folder_that_cannot_be_used_costs_time_only()
    {
        // A file in the folder's place keeps the cache from storing anything, so both builds do
        // the work.
        File.WriteAllText(Cache, "no folder");
        Assert.Equal("text", Build("one", "same"));
        Assert.Equal("text", Build("two", "same"));
        Assert.Equal(2, m_made);
    }

    string Build(string copy, string stamp, bool slow = false)
    {
        string folder = Path.Combine(m_root, copy);
        var files = new StepFiles(m_root, folder);
        new BuildCache(Cache).FetchOrMake("step", stamp, files, () =>
        {
            // The parallel test calls this from several threads, so a plain increment could lose
            // counts.
            Interlocked.Increment(ref m_made);
            if (slow) Thread.Sleep(300);
            files.Write("bundle/a.txt", "text");
        }, () => { });
        // Reading from the copy's own folder proves that the result arrives there even if the work
        // was skipped.
        return File.ReadAllText(Path.Combine(folder, "bundle/a.txt"));
    }
}
