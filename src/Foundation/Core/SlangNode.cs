namespace Ardo.Core;

/// <summary>One letter of the forbidden words.</summary>
public sealed class SlangNode
{
    readonly Dictionary<char, SlangNode> m_Hash = [];

    /// <summary>A word ends here.</summary>
    public bool IsLeafNode { get; set; }

    public SlangNode AddChild(char c) => m_Hash.TryGetValue(c, out SlangNode? child) ? child : m_Hash[c] = new();

    public SlangNode? FindChild(char c) => m_Hash.GetValueOrDefault(c);
}
