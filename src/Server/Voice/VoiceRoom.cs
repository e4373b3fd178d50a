using Strivane.Wire;

namespace Strivane.Server;

/// <summary>
/// The voices of one match. It hands each packet to the other seat, unopened and unstored, on the thread that read it: at the desk
/// speech would wait for commits. So this is the one class of the server that any thread may call.
/// </summary>
sealed class VoiceRoom
{
    readonly Lock gate = new();
    readonly Speaker?[] seats = new Speaker?[2];
    bool isClosed;

    /// <summary>A seat's new line takes the place of its old one.</summary>
    /// <param name="mayTalk">Else he only listens, whatever he says of himself.</param>
    public void Enter(int seat, VoiceLine line, bool mayTalk)
    {
        var speaker = new Speaker(seat, line, mayTalk) { IsMuted = !mayTalk };
        line.PacketHeard = packet => Relay(speaker, packet);
        line.WordHeard = word => Hear(speaker, word);
        line.Ended = _ => Leave(speaker);
        lock (gate)
        {
            if (isClosed)
            {
                SendAway(line);
                return;
            }
            if (seats[seat] is { } former) SendAway(former.Line);
            seats[seat] = speaker;
            line.Say(new(VoiceWord.Welcome, speaker.Voice));
            var other = Facing(speaker);
            if (other == null) return;
            Introduce(speaker, other);
            Introduce(other, speaker);
        }
    }

    public void Close()
    {
        lock (gate)
        {
            isClosed = true;
            foreach (var speaker in seats.OfType<Speaker>().ToArray()) SendAway(speaker.Line);
        }
    }

    static void SendAway(VoiceLine line)
    {
        line.Say(new(VoiceWord.Over));
        line.End();
    }

    static void Introduce(Speaker who, Speaker to)
    {
        to.Line.Say(new(VoiceWord.Joined, who.Voice));
        to.Line.Say(who.State);
    }

    /// <summary>Null for who has been replaced: he has nobody to speak to.</summary>
    Speaker? Facing(Speaker speaker) => seats[speaker.Seat] == speaker ? seats[1 - speaker.Seat] : null;

    void Relay(Speaker speaker, byte[] packet)
    {
        lock (gate)
            if (!speaker.IsMuted) Facing(speaker)?.Line.Send(packet);
    }

    void Hear(Speaker speaker, VoiceWord word)
    {
        if (!speaker.MayTalk || word.What is not (VoiceWord.Muted or VoiceWord.Unmuted)) return;
        lock (gate)
        {
            if (speaker.IsMuted == (word.What == VoiceWord.Muted)) return;
            speaker.IsMuted = !speaker.IsMuted;
            Facing(speaker)?.Line.Say(speaker.State);
        }
    }

    void Leave(Speaker speaker)
    {
        lock (gate)
        {
            Facing(speaker)?.Line.Say(new(VoiceWord.Left, speaker.Voice));
            if (seats[speaker.Seat] == speaker) seats[speaker.Seat] = null;
        }
    }

    sealed record Speaker(int Seat, VoiceLine Line, bool MayTalk)
    {
        public bool IsMuted { get; set; }

        /// <summary>To a game, voice 0 is its own player.</summary>
        public uint Voice => Seat == 0 ? 2u : 1u;

        public VoiceWord State => new(IsMuted ? VoiceWord.Muted : VoiceWord.Unmuted, Voice);
    }
}
