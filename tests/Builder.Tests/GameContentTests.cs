/*
 * Builds the project's real sprites, zone rows, tables and texts into a temporary folder and fails
 * with the build's log if a step finds a fault.
 */
using Ardo.Builder.Look;
using Ardo.Builder.Rows;
using Ardo.Builder.Texts;
using Ardo.Builder.World;
using Xunit;

namespace Ardo.Builder.Tests;

public sealed class GameContentTests
{
    [Fact]
    public void The_game_s_own_sprites_tables_and_texts_have_no_faults()
    {
        // The output is a subfolder, so the cleanup deletes its parent to remove both.
        string output = Path.Combine(Directory.CreateTempSubdirectory("ardo-content-").FullName, "content");
        try
        {
            using var log = new StringWriter();
            bool fine = new ContentBuild(ProjectFolder.Find("content"), output,
                [new AtlasStep(), new ZoneRowsStep(), new TablesStep(), new TextStep()]).Run(log);
            Assert.True(fine, log.ToString());
        }
        finally
        {
            Directory.Delete(Path.GetDirectoryName(output)!, true);
        }
    }
}
