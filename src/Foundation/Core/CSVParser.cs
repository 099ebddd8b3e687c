namespace Ardo.Core;

/// <summary>Base class for readers of comma-separated files. The first line contains the column names. Quotes have no special meaning.</summary>
public abstract class CSVParser
{
    protected FileInfo? m_sourceFile;
    protected TextReader? m_reader;
    protected string[] _Header = [];

    /// <summary>Loads the file of the derived class with <see cref="LoadFile"/>.</summary>
    public abstract void Load();

    /// <summary>Processes the fields of a line.</summary>
    public abstract void Parse(string[] inputData);

    /// <summary>Whether to process a line; keyValue is its first field.</summary>
    public virtual bool VarifyKey(string keyValue) => true;

    /// <summary>Reads a file line by line. Does nothing if it is missing.</summary>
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

    /// <summary>Processes a line; returns false if <see cref="VarifyKey"/> rejects it.</summary>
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
