/*
 * Checks the helpers of BuildUtil for command line parameters, the revision file and JSON files,
 * together with the version and dictionary records stored through them. The constructor replaces
 * the shared argument list for each test, and Dispose puts the real one back before the host is
 * cleaned up.
 */
using System.Reflection;

namespace Ardo.Assets;

public sealed class BuildUtilTests : GameHost, IDisposable
{
    public BuildUtilTests() => BuildUtil.Arguments = ["ardo", "-batchMode", "-Name", "lamp", "-count", "7", "-Whole", "True", "-last"];

    void IDisposable.Dispose()
    {
        BuildUtil.Arguments = Environment.GetCommandLineArgs();
        Dispose();
    }

    [Fact]
    public void ParametersComeFromTheCommandLine()
    {
        Settings read = BuildUtil.ReadParam<Settings>();
        // Names match regardless of case, as -count fills Count. Other has no argument and keeps
        // its default.
        Assert.Equal(("lamp", 7, true, ""), (read.Name, read.Count, read.Whole, read.Other));
        Assert.Equal("\n:: Settings ::\nName:lamp\nCount:7\nWhole:True\nOther:\n", BuildUtil.ToString(MemberTypes.Property, read));
        // The argument -last is present but has no value after it, so it does not count as a
        // parameter. A missing number yields the given default, 3.
        Assert.Equal((true, false, false, 3),
            (BuildUtil.CheckBatchMode(), BuildUtil.HasCmdParam("-last"), BuildUtil.HasCmdParam("-none"), BuildUtil.GetCmdParamInt("-none", 3)));
    }

    [Theory]
    [InlineData(null, 0)]
    [InlineData("4711\n", 4711)]
    [InlineData("new", 0)]
    public void TheRevisionIsANumberInAFile(string? text, int revision)
    {
        // The file lies outside the build directory, so the test deletes it itself; deleting does
        // nothing if the null case never wrote it.
        string file = Path.Combine(BuildUtil.GetBuildDirectory(), "../../svn_revision.txt");
        if (text is not null) File.WriteAllText(file, text);
        Assert.Equal(revision, BuildUtil.ReadRevisionFile());
        File.Delete(file);
    }

    [Fact]
    public void FilesAreWrittenWithTheirFolders()
    {
        string file = BuildUtil.ROOT_PATH + "/new/folder/version.json";
        Assert.Null(Result(BuildUtil.LoadJsonFileAsync<VersionInfo>(file)));
        Assert.True(Result(BuildUtil.WriteBinaryAsync(file, """{"m_nResourceVersion":7}"""u8.ToArray())));
        Assert.Equal(7, Result(BuildUtil.LoadJsonFileAsync<VersionInfo>(file))!.m_nResourceVersion);
        // A folder cannot be created below an existing file, and the failure is reported as false
        // instead of an exception.
        Assert.False(Result(BuildUtil.WriteBinaryAsync(file + "/inside", [])));
    }

    [Fact]
    public void VersionDataAndDictionariesAreStoredAsJson()
    {
        new ABFactoryVersionData { GameVersion = "1.0.0", VersionCode = ABFactoryVersion.VersionCode }.SaveVersionJson();
        ABFactoryVersionData saved = BuildUtil.LoadJsonFile<ABFactoryVersionData>(BuildUtil.ROOT_PATH + "/version_data.json")!;
        Assert.StartsWith(" |GameVersion:1.0.0 |BundleVersion: ", saved.ToString());
        JsonDictionary<int, string> names = new() { [3] = "rope" };
        names.Add(5, "lamp");
        Assert.Equal("""{"3":"rope","5":"lamp"}""", Json.Write(names));
        // The dictionary can only be written; its converter does not support reading.
        Assert.Throws<NotImplementedException>(() => Json.Read<JsonDictionary<int, string>>("""{"3":"rope"}"""));
    }

    sealed class Settings
    {
        public string Name { get; set; } = "";

        public int Count { get; set; }

        public bool Whole { get; set; }

        public string Other { get; set; } = "";
    }
}
