namespace Strivane.Server;

/// <summary>
/// Says whose line is read next. In a round an address has its share, and so has a region, since somebody may have one to himself.
/// There the households take turns, in a household its networks, and in a network its lines: so whoever has thousands of them keeps
/// no neighbour waiting.
/// </summary>
sealed class ReadingTurns
{
    /// <summary>Messages in a round.</summary>
    const int MostOfAnAddress = 24, MostOfARegion = 2 * MostOfAnAddress;

    readonly Block all = new(null, int.MaxValue);
    readonly Dictionary<string, Block> blocks = [];

    /// <summary>So many lines wait for a turn.</summary>
    public int Waiting { get; private set; }

    public void Await(PlayerLine line)
    {
        var block = all;
        foreach (var name in line.Blocks)
        {
            var most = name == line.Sender ? MostOfAnAddress : MostOfARegion;
            block = blocks.GetValueOrDefault(name) ?? (blocks[name] = new(block, most));
        }
        block.Lines.Enqueue(line);
        block.Queue();
        Waiting++;
    }

    /// <summary>Gives a turn to every line that may still have one in this round.</summary>
    /// <param name="read">Answers how many messages that was.</param>
    public void Give(Func<PlayerLine, int> read)
    {
        while (all.HasTurn)
        {
            var block = all;
            while (block.Lines.Count == 0) block = block.NextPart();
            Waiting--;
            block.Count(read(block.Lines.Dequeue()));
            block.Queue();
        }
    }

    public void BeginRound()
    {
        foreach (var block in blocks.Values.Append(all)) block.Heard = 0;
        foreach (var block in blocks.Values) block.Queue();
        foreach (var (name, block) in blocks)
            if (!block.HasTurn) blocks.Remove(name);
    }

    /// <summary>Addresses that may be one sender's.</summary>
    sealed class Block(Block? whole, int most)
    {
        readonly Queue<Block> parts = [];
        bool isQueued;

        public Queue<PlayerLine> Lines { get; } = [];
        public int Heard { get; set; }
        public bool HasTurn => Heard < most && (Lines.Count > 0 || parts.Count > 0);

        public Block NextPart()
        {
            var part = parts.Dequeue();
            part.isQueued = false;
            return part;
        }

        public void Count(int messages)
        {
            Heard += messages;
            whole?.Count(messages);
        }

        /// <summary>Puts it, and all that it is a part of, behind those who wait already.</summary>
        public void Queue()
        {
            if (HasTurn && !isQueued)
            {
                isQueued = true;
                whole?.parts.Enqueue(this);
            }
            whole?.Queue();
        }
    }
}
