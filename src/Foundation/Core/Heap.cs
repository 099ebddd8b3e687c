namespace Ardo.Core;

/// <summary>A binary heap with the greatest element at the top. nSize is the initial capacity, which doubles when needed.</summary>
public sealed class Heap<DataType>(int nSize, Heap<DataType>.compareFunc pCompare)
{
    /// <summary>The children of index i are at 2i and 2i + 1. Index 0 isn't used.</summary>
    DataType[] m_arData = new DataType[Math.Max(nSize, 1)];
    int m_nCount;
    compareFunc m_pCompare = pCompare;

    /// <summary>Returns a value above 0 if the first element belongs nearer to the top than the second.</summary>
    public delegate int compareFunc(DataType pSrcData, DataType pDesData);

    int m_nSize => m_arData.Length;

    public int getCount() => m_nCount;

    /// <summary>Returns an element by its index; 1 is the top.</summary>
    public DataType getItem(int nIndex) => m_arData[nIndex];

    public void enqueue(DataType pData)
    {
        if (++m_nCount >= m_nSize) Array.Resize(ref m_arData, m_nSize * 2);
        int i = m_nCount;
        for (; i > 1 && m_pCompare(pData, m_arData[i / 2]) > 0; i /= 2) m_arData[i] = m_arData[i / 2];
        m_arData[i] = pData;
    }

    /// <summary>Removes the top element.</summary>
    public void dequeue()
    {
        if (m_nCount < 1) return;
        DataType moved = m_arData[m_nCount];
        int i = 1;
        for (int child = 2; child < m_nCount; i = child, child *= 2)
        {
            if (child + 1 < m_nCount && m_pCompare(m_arData[child], m_arData[child + 1]) < 0) child++;
            if (m_pCompare(moved, m_arData[child]) >= 0) break;
            m_arData[i] = m_arData[child];
        }
        m_arData[i] = moved;
        m_arData[m_nCount--] = default!;
    }

    /// <summary>Writes all elements to the standard output.</summary>
    public void printData()
    {
        Console.WriteLine("//----------------");
        for (int i = 1; i <= m_nCount; i++) Console.WriteLine(m_arData[i]);
    }

    /// <summary>Releases all references. The heap can't be used afterwards.</summary>
    public void dispose() => (m_arData, m_nCount, m_pCompare) = (null!, 0, null!);
}
