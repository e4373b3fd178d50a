using Microsoft.AspNetCore.Http.Features;

namespace Strivane.Server;

/// <summary>
/// A WebSocket answers pings by itself, and no line ever hears of them. So the answers are counted as they leave, and who pings without
/// end is cut off.
/// </summary>
sealed class CountedPings(IHttpUpgradeFeature upgrade) : IHttpUpgradeFeature
{
    public bool IsUpgradableRequest => upgrade.IsUpgradableRequest;

    public async Task<Stream> UpgradeAsync() => new Way(await upgrade.UpgradeAsync());

    sealed class Way(Stream way) : Stream
    {
        /// <summary>The first byte of an answer. A message leaves in one piece, so none of its own bytes is taken for this one.</summary>
        const byte Pong = 0x8A;

        /// <summary>For so many bytes it counts: 32 leave at once, and then four a second. A game never pings.</summary>
        const int CostOfPong = 64 << 10;

        readonly Allowance pongs = new();

        public override bool CanRead => true;
        public override bool CanWrite => true;
        public override bool CanSeek => false;
        public override long Length => throw new NotSupportedException();
        public override long Position { get => throw new NotSupportedException(); set => throw new NotSupportedException(); }

        public override ValueTask WriteAsync(ReadOnlyMemory<byte> bytes, CancellationToken cancellation = default)
        {
            if (bytes.Span is [Pong, ..] && !pongs.Spend(CostOfPong)) throw new IOException("The other end pings without end");
            return way.WriteAsync(bytes, cancellation);
        }

        public override ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancellation = default) =>
            way.ReadAsync(buffer, cancellation);

        public override Task FlushAsync(CancellationToken cancellation) => way.FlushAsync(cancellation);
        public override int Read(byte[] buffer, int offset, int count) => way.Read(buffer, offset, count);
        public override void Write(byte[] buffer, int offset, int count) => way.Write(buffer, offset, count);
        public override void Flush() => way.Flush();
        public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();
        public override void SetLength(long value) => throw new NotSupportedException();

        protected override void Dispose(bool disposing)
        {
            if (disposing) way.Dispose();
            base.Dispose(disposing);
        }
    }
}
