/*
 * Drives ABPatchModel through whole patch runs against a local PatchServer and checks the final
 * state, the files on the device and the number of requests for each bundle. Patch performs the
 * steps in the order they depend on: version, folder list, patch list, revision check, platform
 * data, bundles. Each run starts with a new model, so whatever a later run knows about an earlier
 * one comes from outside the model, such as the revision files under LOCAL_PATH. Tests change the
 * server between runs to provoke updates, damage and interruptions.
 */
using Ardo.Assets;

namespace Ardo;

public sealed class ABPatchModelTests : GameHost, IDisposable
{
    const string A = "bundle/a.ardo", B = "bundle/b.ardo", META = "bundle/meta_data.ardo";

    readonly PatchServer m_server = new();
    ABPatchModel m_model = null!;

    void IDisposable.Dispose()
    {
        m_server.Dispose();
        // This calls the inherited Dispose, because an explicit interface method cannot be called
        // by its plain name.
        Dispose();
    }

    static string Local(string name) => BuildUtil.LOCAL_PATH + name;

    ABPatchModel NewModel() => new(new() { GameVersion = "1.0.0", ServerURL = m_server.Address, ServerType = "TEST" });

    /// <summary>
    /// A task that failed is completed, too, and its exception is not rethrown here. Tests
    /// therefore judge a step by the model's state or by its effects.
    /// </summary>
    void Run(Task step) => Until(() => step.IsCompleted, live: true);

    /// <summary>Runs a patch in the same way as the patch window, and returns its final state.</summary>
    PatchState Patch(bool download = true)
    {
        m_model = NewModel();
        Run(m_model.BuildVersionCheckAsync(false));
        Run(m_model.DownloadBundleAsync());
        Run(m_model.DownloadPatchListAsync(DownloadType.PRE_DOWNLOAD));
        // Without a valid patch list there is nothing to compare, so the run ends before the
        // revision check.
        if (m_model.m_IsError) return m_model.State.Value;
        Run(m_model.CheckRevisionAsync(DownloadType.PRE_DOWNLOAD));
        // Only NeedPlatformInfo leads on to the downloads; NoChanged, for example, is already a
        // final state. With download set to false the run stops here, so that a test can fetch the
        // bundles in another way.
        if (m_model.State.Value != PatchState.NeedPlatformInfo || !download) return m_model.State.Value;
        Run(m_model.DownloadPlatformAsync());
        Run(m_model.DowloadPatchDataMutiAsync());
        return m_model.State.Value;
    }

    [Fact]
    public void FetchesWhatIsMissingOrNewerAndNothingElse()
    {
        m_server.Add(A);
        m_server.Add(B);
        m_server.Add(META);
        Assert.Equal(PatchState.DownloadPatchDataComplete, Patch());
        Assert.Equal(PatchState.NoChanged, Patch());
        m_server.Add(B, revision: 2);
        Assert.Equal(PatchState.DownloadPatchDataComplete, Patch());
        // Three runs cause one request for A and META and two for B, whose revision rose from 1 to
        // 2 before the third run.
        Assert.Equal(new Dictionary<string, int> { [A] = 1, [B] = 2, [META] = 1 }, m_server.Asked);
        Assert.Equal([(A, 1), (B, 2), (META, 1)], RevisionFile.Read(Local(ABPatchModel.PATCH_VERSION)).Select(r => (r.Key, r.Value)).Order());
    }

    [Fact]
    public void FindsServersThatCameBackElsewhere()
    {
        m_server.Add(A);
        Patch();
        using PatchServer back = new();
        back.Add(A, revision: 2);
        // The same model goes on with a new address, so its next list must come from the second
        // server, where A has revision 2.
        m_model.VersionData!.ServerURL = back.Address;
        Run(m_model.DownloadPatchListAsync(DownloadType.PRE_DOWNLOAD));
        Assert.Equal(2, m_model.PatchListData!.PreData.Single().Revision);
    }

    [Fact]
    public void TwoGamesThatStartAtOnceShareWhatTheyFetch()
    {
        m_server.Add(A);
        m_server.Add(B);
        ABPatchModel[] games = [.. Enumerable.Range(0, 2).Select(_ => NewModel())];
        Both(game => game.BuildVersionCheckAsync(false));
        Both(game => game.DownloadBundleAsync());
        Both(game => game.DownloadPatchListAsync(DownloadType.PRE_DOWNLOAD));
        Both(game => game.CheckRevisionAsync(DownloadType.PRE_DOWNLOAD));
        Both(game => game.DownloadPlatformAsync());
        Both(game => game.DowloadPatchDataMutiAsync());
        Assert.All(games, game => Assert.Equal((PatchState.DownloadPatchDataComplete, null), (game.State.Value, game.ErrorMsg)));
        // One request per bundle for two models proves that neither fetches what the other has
        // fetched or is fetching.
        Assert.Equal(new Dictionary<string, int> { [A] = 1, [B] = 1 }, m_server.Asked);

        // Starts a step for both games before waiting, so they compete within the step, but
        // neither begins the next one until both have finished.
        void Both(Func<ABPatchModel, Task> step) => Run(Task.WhenAll(games.Select(step)));
    }

    [Fact]
    public void AServiceOfTheSystemFetchesAndTheGameChecksWhatItHasBrought()
    {
        m_server.Add(A);
        m_server.Add(B);
        Assert.Equal(PatchState.NeedPlatformInfo, Patch(download: false));
        Run(m_model.DownloadBackgroundAsync(new BackgroundDownload(name => m_server.Bundle(name), damaged: B)));
        Assert.Equal(PatchState.DownloadPatchDataFail, m_model.State.Value);
        // The service reported both bundles as revision 1, but B is one byte short. Only A passes
        // the check and gets into the list of installed revisions.
        Assert.Equal([A], RevisionFile.Read(Local(ABPatchModel.PATCH_VERSION)).Keys);
        // What is missing is fetched in the usual way, one bundle after another.
        File.Delete(Local(B));
        Assert.Equal(PatchState.NeedPlatformInfo, Patch(download: false));
        Run(m_model.DowloadPatchDataAsync());
        Assert.Equal((PatchState.DownloadPatchDataComplete, PatchState.NoChanged), (m_model.State.Value, Patch()));
        // A is missing from the count because the background service took it from the server
        // object and not by a request.
        Assert.Equal(new Dictionary<string, int> { [B] = 1 }, m_server.Asked);
    }

    [Fact]
    public void BundlesOfAnotherServerComeIntoAFolderOfTheirOwn()
    {
        m_server.Add(A);
        string folder = Path.Combine(Device.DataFolder, "other") + "/";
        bool all = false;
        Run(Fetch());
        Assert.True(all);
        Assert.Equal(m_server.Bundle(A), File.ReadAllBytes(folder + A));

        // Run accepts a plain Task, so this local function carries the result out in a variable.
        async Task Fetch() => all = await NewModel().TaskExtractDownload(m_server.Address, folder, m_server.List.PreData);
    }

    [Fact]
    public void FetchesADamagedBundleAgainAndGivesUpAfterTenTimes()
    {
        m_server.Add(A);
        // Nine damaged answers leave the tenth request valid, which is just enough. Ten for B use
        // up every attempt, and no partial file may remain.
        m_server.Damaged[A] = 9;
        Assert.Equal(PatchState.DownloadPatchDataComplete, Patch());
        m_server.Add(B);
        m_server.Damaged[B] = 10;
        Assert.Equal(PatchState.Error, Patch());
        Assert.Equal($"{B} CheckSum Fail", m_model.ErrorMsg);
        Assert.False(File.Exists(Local(B)));
    }

    [Fact]
    public void GoesOnAfterARunThatWasCutOff()
    {
        m_server.Add(A);
        m_server.Add(B);
        m_server.Silent.Add(B);
        Assert.Equal(PatchState.NeedPlatformInfo, Patch(download: false));
        Task cut = m_model.DowloadPatchDataMutiAsync();
        // B is never answered, so the single entry in the temporary file must be A. Waiting for it
        // ensures that the run is cut off after A was saved and while B is still open.
        Until(() => RevisionFile.Read(Local(ABPatchModel.PATCHING_TEMP)).Count == 1, live: true);
        m_model.Stop();
        Run(cut);
        Assert.Equal(PatchState.DownloadPatchData, m_model.State.Value);
        m_server.Silent.Clear();
        Assert.Equal(PatchState.DownloadPatchDataComplete, Patch());
        // A was not requested again, so the second run took over what the interrupted one had
        // noted.
        Assert.Equal(1, m_server.Asked[A]);
    }

    [Fact]
    public void TrustsTheTablesOnlyByTheirChecksum()
    {
        m_server.Add(A);
        m_server.Add(META);
        Patch();
        File.WriteAllText(Local(A), "changed");
        File.WriteAllText(Local(META), "changed");
        Assert.Equal(PatchState.DownloadPatchDataComplete, Patch());
        // Both files were changed on the device, but only META is fetched again. A normal run does
        // not notice the changed content of A, whose recorded revision is still current.
        Assert.Equal((1, 2), (m_server.Asked[A], m_server.Asked[META]));
    }

    [Fact]
    public void MendsBesideTheGameWhatIsDamagedOnTheDevice()
    {
        m_server.Add(A);
        m_server.Add(B);
        Patch();
        byte[] bytes = File.ReadAllBytes(Local(B));
        // Flipping one bit keeps the file's length, so only a look at the content can reveal the
        // damage.
        bytes[bytes.Length / 2] ^= 1;
        File.WriteAllBytes(Local(B), bytes);
        Run(m_model.MendAsync(DownloadType.PRE_DOWNLOAD, default));
        Assert.Equal(m_server.Bundle(B), File.ReadAllBytes(Local(B)));
        Assert.Equal((1, 2), (m_server.Asked[A], m_server.Asked[B]));

        // If the server's file is damaged, too, the local file is deleted, and the next start downloads it again.
        m_server.Damaged[B] = 100;
        File.WriteAllBytes(Local(B), bytes);
        Run(m_model.MendAsync(DownloadType.PRE_DOWNLOAD, default));
        Assert.False(File.Exists(Local(B)));
        m_server.Damaged.Clear();
        Assert.Equal(PatchState.DownloadPatchDataComplete, Patch());
    }

    [Theory]
    [InlineData("../../stolen.ardo")]
    [InlineData("/tmp/stolen.ardo")]
    [InlineData("bundle/../../../stolen.ardo")]
    public void RefusesAListThatNamesFilesElsewhere(string name)
    {
        m_server.Add(A);
        // The bad name is in OtherData, although the run asks for PRE_DOWNLOAD. One such name
        // anywhere in the list must stop the run before any bundle is requested.
        m_server.List.OtherData.Add(new() { AssetBundle = name, Revision = 1 });
        Assert.Equal(PatchState.Error, Patch());
        Assert.Equal("PatchList Json Parsing Error", m_model.ErrorMsg);
        Assert.Empty(m_server.Asked);
    }

    /// <summary>
    /// The contents are valid JSON with null where a record or a list is expected, so parsing alone
    /// does not reject them.
    /// </summary>
    [Theory]
    [InlineData("PatchList.txt", """{ "PreData": [null] }""")]
    [InlineData("PatchList.txt", """{ "PreData": null }""")]
    [InlineData("ABFactoryFileList.json", """{ "Groups": [null] }""")]
    public void SaysThatAListIsDamagedInWordsForPlayers(string file, string content)
    {
        m_server.Add(A);
        m_server.Files[file] = System.Text.Encoding.UTF8.GetBytes(content);
        Assert.Equal(PatchState.Error, Patch());
        Assert.Equal(Ardo.Data.LocalizeText.SystemTranslation(3), m_model.ErrorMsg);
        Assert.Empty(m_server.Asked);
    }

    [Fact]
    public void FollowsAVersionThatRoseWithoutANewBundle()
    {
        m_server.Add(A);
        Patch();
        m_server.BundleVersion = "1.0.1";
        Assert.Equal(PatchBuildState.AssetBundleUpdate, Result(m_model.TaskBuildVersionBundleCheckAsync()));
        // No bundle differs, so nothing is downloaded, yet the run must store the new version.
        // Otherwise the check below would report an update again.
        Assert.Equal(PatchState.NoChanged, Patch());
        Assert.Equal(PatchBuildState.None, Result(m_model.TaskBuildVersionBundleCheckAsync()));
    }

    [Fact]
    public void CleansARevisionFile()
    {
        string path = Path.Combine(Device.DataFolder, "revisions.txt");
        // Of these entries, the empty one, the one without a separator and the one without a
        // number are dropped. The first a wins over the second, and reading also writes the
        // cleaned list back to the file.
        File.WriteAllText(path, "a|1,,broken,a|2,b|x,c|3,");
        Assert.Equal([("a", 1), ("c", 3)], RevisionFile.Read(path).Select(r => (r.Key, r.Value)));
        Assert.Equal("a|1,c|3,", File.ReadAllText(path));
    }

    /// <summary>
    /// Each part takes one byte. Three parts leave the lowest byte 0, while two parts leave the
    /// highest and the lowest byte 0, so 1.2 gives a much smaller code than 1.2.3.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("1.2.3", 0x01020300)]
    [InlineData("1.2.3.4", 0x01020304)]
    [InlineData("1.2", 0x00010200)]
    public void PacksVersions(string version, int code) => Assert.Equal(code, BuildUtil.GetVersionCode(version));

    /// <summary>Brings all files at once; one of them is damaged.</summary>
    sealed class BackgroundDownload(Func<string, byte[]> bundle, string damaged) : IBackgroundDownload
    {
        string[] m_names = [];

        /// <summary>
        /// Both counts come from the same array, so the download is 0 of 0 before Start and
        /// complete right after it.
        /// </summary>
        public int DownloadedCount => m_names.Length;

        public int TotalCount => m_names.Length;

        public double CurrentBytes => 1;

        public void Start(string downloadList, string assetbundleURL, string notice)
        {
            // The model passes its list as JSON; only the bundle names are needed here.
            m_names = [.. System.Text.Json.JsonDocument.Parse(downloadList).RootElement.GetProperty("list").EnumerateArray()
                .Select(entry => entry.GetProperty("AssetBundle").GetString()!)];
            foreach (string name in m_names)
            {
                Directory.CreateDirectory(Path.GetDirectoryName(Local(name))!);
                File.WriteAllBytes(Local(name), name == damaged ? bundle(name)[..^1] : bundle(name));
            }
            // Notes every bundle as fetched at revision 1, the damaged one included, so that
            // finding the damage is left to the model.
            File.WriteAllText(Local(ABPatchModel.PATCHING_BACKGROUND_TEMP), string.Concat(m_names.Select(name => $"{name}|1,")));
        }
    }
}
