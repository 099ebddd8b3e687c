/*
 * Opens a window of the game by its enum value. The first Build without a UIManager starts the
 * game's managers from a temporary data folder, into which the bundles are copied; later ones use
 * the running manager.
 */
using Ardo.Assets;

namespace Ardo.Gallery;

/// <summary>A window of the game by its type, opened by the game's own managers over the finished patch.</summary>
sealed class WindowScene(eUI_TYPE type) : Scene
{
    public override string Name => type.ToString();

    /// <summary>
    /// TryParse also accepts numbers, so "12" would become a window type without the digit test. An
    /// empty name fails to parse, so name[0] isn't read then.
    /// </summary>
    public static new Scene? Find(string name) => Enum.TryParse(name, ignoreCase: true, out eUI_TYPE type) && !char.IsAsciiDigit(name[0]) ? new WindowScene(type) : null;

    public override void Build(Node ui)
    {
        ui.Destroy(now: true); // the game brings its own
        if (UIManager.Instance == null) StartGame();
        UIManager.Instance!.Open(type);
    }

    static void StartGame()
    {
        string data = App.System<DeviceState>().DataFolder = Directory.CreateTempSubdirectory("ardo-gallery-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(data, recursive: true);
        string[] bundles = Directory.GetFiles(App.ContentFolder, "*.ardo", SearchOption.AllDirectories);
        Directory.CreateDirectory(BuildUtil.LOCAL_PATH + "bundle");
        List<string> names = [];
        // Takes just the files whose direct parent folder is called "bundle". Their names get the
        // same prefix, which is both the registered name and the path below LOCAL_PATH.
        foreach (string file in bundles.Where(file => Path.GetFileName(Path.GetDirectoryName(file)) == "bundle"))
        {
            names.Add("bundle/" + Path.GetFileName(file));
            File.Copy(file, BuildUtil.LOCAL_PATH + names[^1]);
        }
        ABFactoryLoadManager.AddBundleNames(names);
        foreach (string path in (string[])[ConfigData.RUNTIME_OBJECT_PATH, ConfigData.MAIN_CAMERA, ConfigData.MESSAGE, ConfigData.NETWORK, ConfigData.UI_MANAGER, ConfigData.SOUND_MANAGER])
        {
            CommonFunc.InstantResourceObj<Node>(path)?.Keep();
        }
    }
}
