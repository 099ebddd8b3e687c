namespace Ardo.Core;

/// <summary>Paths of the game's own files.</summary>
public static class FileManager
{
    public static string PathForDocumentsFile(string filename) => Util.pathForDocumentsFile(filename);

    public static string GetSavePath(string file) => PathForDocumentsFile("data/" + file);
}
