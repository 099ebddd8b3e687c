namespace Ardo.Core;

/// <summary>Base of readers that take a file with commas line by line; the first line names the columns, and quotes mean nothing.</summary>
public abstract class CSVParser
{
    protected FileInfo? m_sourceFile;
    protected TextReader? m_reader;
    protected string[] _Header = [];

    /// <summary>Reads the reader's own file, by <see cref="LoadFile"/>.</summary>
    public abstract void Load();

    /// <summary>Takes the fields of one line.</summary>
    public abstract void Parse(string[] inputData);

    /// <summary>Whether the line with this first field is wanted.</summary>
    public virtual bool VarifyKey(string keyValue) => true;

    /// <summary>A file that is missing gives no lines.</summary>
    public void LoadFile(string filePath)
    {
        m_sourceFile = new($"{Device.DataFolder}/Resources/{filePath}");
        Debug.Log(m_sourceFile.FullName);
        using (m_reader = Open(m_sourceFile))
        {
            if (m_reader is null) Debug.Log("LoadFile Fail : ", filePath);
            for (int lineCount = 0; m_reader?.ReadLine() is { } line; lineCount++)
            {
                Debug.Log("Parsing : ", line);
                if (!ParseData(line.Split(','), lineCount)) Debug.Log("Parsing fail : ", line);
            }
        }
        (m_sourceFile, m_reader) = (null, null);
    }

    /// <summary>Whether the line was taken.</summary>
    public bool ParseData(string[] inputData, int lineCount)
    {
        if (lineCount == 0) _Header = inputData;
        else if (VarifyKey(inputData[0])) Parse(inputData);
        else
        {
            Debug.Log("VarifyKey fail : ", inputData[0]);
            return false;
        }
        return true;
    }

    static StreamReader? Open(FileInfo file)
    {
        try
        {
            return file.OpenText();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Debug.Log("File not found or not readable : ", file.FullName);
            return null;
        }
    }
}
